namespace Hotfix.Game.Modules;

/// <summary>Arrows hint at wands, trees and chests until the player has opened certain areas.</summary>
public sealed class GuideTipsActionModule : ModuleBase
{
    /// <summary>For each kind of hint, the one item that has its arrow.</summary>
    private readonly Dictionary<int, ulong> _pointedAt = [];

    /// <summary>For a kind of <see cref="ResourcesTypeDef"/>. No hint appears beside the arrows of a lesson.</summary>
    public bool IsShowArrowTips(int resourcesType) =>
        GuideUtils.GetHintConf(resourcesType) is { Type: (int)EndConditionType.AreaUnLock } hint
        && hint.Scene == GetModule<SceneModule>().CurrentSceneId
        && !AreaIsUnLocked(hint.Event)
        && !GetModule<GuideModule>().IsGuiding();

    /// <summary>True when the item has the arrow of its kind, or gets it because no other item has it.</summary>
    public bool TakeArrow(int resourcesType, ulong entityId) =>
        _pointedAt.TryAdd(resourcesType, entityId) || _pointedAt[resourcesType] == entityId;

    public void ReturnArrow(int resourcesType, ulong entityId)
    {
        if (_pointedAt.GetValueOrDefault(resourcesType) == entityId)
            _pointedAt.Remove(resourcesType);
    }

    /// <summary>Whether any of the areas, joined by "|", is open.</summary>
    private static bool AreaIsUnLocked(string areaIds) =>
        areaIds
            .Split('|')
            .Any(text => GuideUtils.ParseNumber(text) is { } id && GetModule<AreaModule>().GetArea(id) is { State: AreaState.Activated });
}
