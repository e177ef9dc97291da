using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Gives no lessons yet: all count as learnt.</summary>
public sealed class GuideModule : ModuleBase
{
    public bool IsGuiding() => false;

    public bool GuideGroupIsComplete(int groupId) => true;

    public int GetDoingGuideGroup() => 0;

    /// <summary>Lessons point at parts of the interface by these names.</summary>
    public void RegisterElement(string id, Transform element) { }

    public void UnRegisterElement(string id) { }
}
