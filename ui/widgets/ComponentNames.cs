using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using GameEngine;
using Ostrel.Core.Behaviours;

namespace Ostrel.UI;

internal static class ComponentNames
{
    /// <summary>A module initializer, so that the widgets are registered before any template is loaded.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Nothing is done but to make the names known.")]
    internal static void Register()
    {
        ComponentRegistry.Add(typeof(AnimationList).Assembly);
        ComponentRegistry.Add(typeof(UIButton).Assembly);
    }
}
