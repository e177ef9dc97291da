namespace Hotfix.Game.Modules;

/// <summary>Arrows hint at wands, trees and chests until the player has opened certain areas.</summary>
public sealed class GuideTipsActionModule : ModuleBase
{
    /// <summary>For a kind of <see cref="ResourcesTypeDef"/>. No hint appears beside the arrows of a lesson.</summary>
    public bool IsShowArrowTips(int resourcesType) =>
        GuideUtils.GetHintConf(resourcesType) is { Type: (int)EndConditionType.AreaUnLock } hint
        && hint.Scene == GetModule<SceneModule>().CurrentSceneId
        && !AreaIsUnLocked(hint.Event)
        && !GetModule<GuideModule>().IsGuiding();

    /// <summary>Whether any of the areas, joined by "|", is open.</summary>
    private static bool AreaIsUnLocked(string areaIds) =>
        areaIds
            .Split('|')
            .Any(text => GuideUtils.ParseNumber(text) is { } id && GetModule<AreaModule>().GetArea(id) is { State: AreaState.Activated });
}
