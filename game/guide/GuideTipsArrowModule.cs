namespace Hotfix.Game.Modules;

/// <summary>Points at nothing yet.</summary>
public sealed class GuideTipsArrowModule : ModuleBase
{
    public bool IsArrowTipsDone(int tipsId) => true;
}
