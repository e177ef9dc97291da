/*
 * Carries a fixed message, as it takes no arguments.
 */
namespace Game.Config;

public class ConfigBundlerNotSetException() : Exception("Reader bundler has not set.");
