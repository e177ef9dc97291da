/*
 * Thrown by ConfigReader when it holds no table for the row type.
 */
namespace Game.Config;

public class ConfigNotLoadedException(Type rowType) : Exception($"Config has not loaded: {rowType.FullName}");
