namespace Hotfix.Engine.Module;

/// <summary>The features of the game by their classes. While they are created, each finds only those that stand before it in the list.</summary>
public interface IModuleManager
{
    void ActivateModules();
    void DeactivateModules();

    /// <summary>Null, with a warning, when there is none.</summary>
    ModuleBase GetModule(Type type);
    T GetModule<T>()
        where T : ModuleBase;

    /// <summary>Those that can do something, in the order of the list.</summary>
    IEnumerable<T> GetModules<T>();
}
