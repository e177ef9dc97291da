using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using GameEngine;

namespace Hotfix.Game.Behaviours;

internal static class ComponentNames
{
    /// <summary>Templates name the components of this assembly. Runs before anything else of it does.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Nothing is done but to make the names known.")]
    internal static void Register() => ComponentRegistry.Add(typeof(ComponentNames).Assembly);
}
