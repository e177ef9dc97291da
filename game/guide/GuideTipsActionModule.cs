namespace Hotfix.Game.Modules;

/// <summary>Gives no hints yet.</summary>
public sealed class GuideTipsActionModule : ModuleBase
{
    public bool IsShowArrowTips(int resourcesType) => false;
}
