using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// The content of a new view: an existing object, the template at a path or, with neither, the template that its class names.
/// </summary>
public readonly record struct ViewContent(SceneObject? Object = null, string? Path = null, bool LoadSync = false);
