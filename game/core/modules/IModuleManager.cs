namespace Hotfix.Engine.Module;

/// <summary>Holds the modules by class. During creation a module can find only those before it in the list.</summary>
public interface IModuleManager
{
    void ActivateModules();
    void DeactivateModules();

    /// <summary>Returns null, with a warning, when there is no such module.</summary>
    ModuleBase? GetModule(Type type);

    /// <summary>
    /// The same for a class that is known to be in the list, so the result is declared as never null. It is null only while the modules are
    /// created and after the shutdown.
    /// </summary>
    T GetModule<T>()
        where T : ModuleBase;

    /// <summary>Returns the modules that implement a type, in list order.</summary>
    IEnumerable<T> GetModules<T>();

    /// <summary>Calls the public method of this name on every module that has one, in list order.</summary>
    void Broadcast(string methodName, params object?[] args);
}
