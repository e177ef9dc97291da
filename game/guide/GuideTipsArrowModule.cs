using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Points at nothing yet.</summary>
public sealed class GuideTipsArrowModule : ModuleBase
{
    public bool IsArrowTipsDone(int tipsId) => true;

    public void RegisterElement(int elementId, Transform element) { }

    public void UnRegisterElement(int elementId) { }

    public bool PhysicalAddButtonActive() => true;

    public void MarkBuyWorkerComplete() { }

    public bool OnResponseTime(GuideTipsResponseTime time) => true;
}
