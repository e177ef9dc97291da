namespace Hotfix.Game.Modules;

/// <summary>Arrows hint at wands, trees and chests until the player has opened certain areas.</summary>
public sealed class GuideTipsActionModule : ModuleBase
{
    /// <summary>
    /// Whether the hint for a <see cref="ResourcesTypeDef"/> kind is active. Hints pause during a lesson, which has its own arrows.
    /// </summary>
    public bool IsShowArrowTips(int resourcesType) =>
        GuideUtils.GetHintConf(resourcesType) is { Type: (int)EndConditionType.AreaUnLock } hint
        && hint.Scene == GetModule<SceneModule>().CurrentSceneId
        && !AreaIsUnLocked(hint.Event)
        && !GetModule<GuideModule>().IsGuiding();

    /// <summary>Whether any of the areas, joined by "|", is open.</summary>
    private static bool AreaIsUnLocked(string areaIds) =>
        areaIds
            .Split('|')
            .Any(text => TableNumber.Truncated(text) is { } id && GetModule<AreaModule>().GetArea(id) is { State: AreaState.Activated });
}
