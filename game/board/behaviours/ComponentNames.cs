using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using GameEngine;

namespace Hotfix.Game.Behaviours;

internal static class ComponentNames
{
    /// <summary>Registers this assembly's components when it loads, so that templates can name them.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Nothing is done but to make the names known.")]
    internal static void Register() => ComponentRegistry.Add(typeof(ComponentNames).Assembly);
}
