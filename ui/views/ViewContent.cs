using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>What a new view shows: an object that exists already, the template at a path or, if none is named, the template of its class.</summary>
public readonly record struct ViewContent(SceneObject? Object = null, string? Path = null, bool LoadSync = false);
