/*
 * Names the path it is given at the end of its message.
 */
namespace Game.Config;

public class ConfigLoadFailedException(string path) : Exception($"Config load failed: {path}");
