namespace Tazu;

/// <summary>The SDK of one device. What it does not know, or cannot do, has no effect and answers with nothing.</summary>
public interface ITazuApi
{
    void CallPlugin(string pluginName, string methodName, params object?[] parameters);

    /// <typeparam name="T">bool, int or string.</typeparam>
    T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters);
}
