namespace Tazu;

/// <summary>The backend for an iOS host. The SDK has no plugins there, so every call returns the default value.</summary>
public sealed class TazuiOSApi : ITazuApi
{
    public void CallPlugin(string pluginName, string methodName, params object?[] parameters) { }

    public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) => default;
}
