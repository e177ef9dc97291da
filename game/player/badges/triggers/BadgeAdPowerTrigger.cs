namespace Hotfix.Game.Modules;

/// <summary>Is 1 while an ad for power can be watched.</summary>
public sealed class BadgeAdPowerTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    protected override EventIdDef[] GetInterestEvents() =>
        [EventIdDef.AfterEnterScene, EventIdDef.PlayAdFinish, EventIdDef.AdCountdownFinish, EventIdDef.SceneLevelChange];

    protected override int GetValue()
    {
        var island = GetModule<SceneModule>();
        bool isTooEarly =
            island.CurrentScene == null
            || island.CurrentSceneId == SceneDef.MainSceneId
                && island.CurrentLevel < FunctionUtils.GetIntValue(FunctionIdDef.PowerAdLevelLimit);
        return !isTooEarly && AdvertisingUtils.CanShowAdvertising(ManualShopModule.GetAdvertisingType(island.CurrentSceneId)) ? 1 : 0;
    }
}
