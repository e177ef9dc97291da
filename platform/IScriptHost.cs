namespace Platform;

/// <summary>Runs the game logic as a module of its own.</summary>
public interface IScriptHost
{
    Task<bool> Start();
    /// <summary>Calls a static method without arguments. False when there is none of this name; its own faults reach the caller.</summary>
    bool Invoke(string type, string method);
}
