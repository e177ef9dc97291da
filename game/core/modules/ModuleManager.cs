using GameEngine;

namespace Hotfix.Engine.Module;

/// <summary>Creates, activates, deactivates and destroys the modules, always in the order of the list.</summary>
public sealed class ModuleManager(IReadOnlyList<Type> moduleTypes) : ClientManager, IModuleManager
{
    private readonly Dictionary<Type, ModuleBase> _modules = [];

    public ModuleManager()
        : this(ModuleDef.AllModules) { }

    /// <summary>An exception of a module aborts the start of the game, because the other modules rely on it.</summary>
    public override Task Activate()
    {
        AddModules();
        ActivateModules();
        return Task.CompletedTask;
    }

    public override Task Deactivate()
    {
        DeactivateModules();
        DestroyModules();
        return Task.CompletedTask;
    }

    public void ActivateModules()
    {
        foreach (var module in _modules.Values)
            module.Activate();
    }

    /// <summary>One module that fails must not keep the others from saving and closing.</summary>
    public void DeactivateModules()
    {
        foreach (var module in _modules.Values)
            Guard.Run(module, static m => m.Deactivate());
    }

    public ModuleBase? GetModule(Type type)
    {
        if (_modules.TryGetValue(type, out var module))
            return module;
        Logger.Warning(LogTagDef.Game, "Cannot find module type {0}", type);
        return null;
    }

    public T GetModule<T>()
        where T : ModuleBase => (T)GetModule(typeof(T))!;

    public IEnumerable<T> GetModules<T>() => _modules.Values.OfType<T>();

    public void Broadcast(string methodName, params object?[] args)
    {
        foreach (var module in _modules.Values)
            module.GetType().GetMethod(methodName)?.Invoke(module, args);
    }

    private void AddModules()
    {
        foreach (var type in moduleTypes)
        {
            var module = (ModuleBase)Activator.CreateInstance(type)!;
            module.Create();
            _modules.Add(type, module);
        }
    }

    private void DestroyModules()
    {
        foreach (var module in _modules.Values)
            Guard.Run(module, static m => m.Destroy());
        _modules.Clear();
    }
}
