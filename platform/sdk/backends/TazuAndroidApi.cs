using GameEngine;

namespace Tazu;

/// <summary>A class or an object of the Android runtime. On a class, <see cref="Call"/> calls a static method.</summary>
public interface IAndroidObject
{
    object? Call(string methodName, params object?[] parameters);
}

/// <summary>The backend for an Android host. A failed call is logged and returns the default value.</summary>
/// <param name="findClass">The host's look-up of an Android class by its full name.</param>
public sealed class TazuAndroidApi(Func<string, IAndroidObject> findClass) : ITazuApi
{
    public const string PluginPreName = "com.pelmor.plugin.";
    private const string EntryClass = "com.pelmor.tazu.sdk.Tazu";

    public void CallPlugin(string pluginName, string methodName, params object?[] parameters) =>
        CallPlugin<object>(pluginName, methodName, parameters);

    public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters)
    {
        string fullName = PluginPreName + pluginName;
        IAndroidObject? sdk = null;
        try
        {
            sdk = findClass(EntryClass);
            var plugin = (IAndroidObject?)sdk.Call("getPlugin", fullName);
            return plugin?.Call(methodName, parameters) is { } result ? (T)result : default;
        }
        catch (Exception e)
        {
            EngineLog.Error(
                sdk == null ? e.Message : $"SendAndroidMessage failed, plugin: {fullName}, method: {methodName}, message: {e.Message}"
            );
            return default;
        }
    }
}
