namespace Tazu;

/// <summary>The SDK backend of one platform. An unknown or unsupported method does nothing and returns the default value.</summary>
public interface ITazuApi
{
    void CallPlugin(string pluginName, string methodName, params object?[] parameters);

    /// <typeparam name="T">bool, int or string.</typeparam>
    T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters);
}
