namespace Hotfix.Game.Modules;

/// <summary>What all producers share: trees, mines, crops, building sites and castles.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Milliseconds until the counters show what an item gave.</summary>
    private const int CounterDelay = 1000;

    /// <summary>Milliseconds until the gains of a new building fly out of it.</summary>
    private const int BuildingEffectDelay = 1000;

    /// <summary>Shortens a work time by the speed bonuses of heroes and of the craftsman festival, which are given in percent.</summary>
    public int Quicken(int seconds, NpcAttributeType skill)
    {
        float bonus =
            seconds >= ItemWait.LeastForSkills && _heroModule.GetAttributeCount(skill) is { AttributeUp: >= 1 } hero
                ? hero.AttributeUpFloat
                : 0;
        if (_activityModule.HasValidActivity(ActivityType.Craftsman))
            bonus += FunctionUtils.GetIntValue(FunctionIdDef.CraftsmanActivityReduce);
        return bonus > 0 ? (int)MathF.Round(seconds / (bonus * .01f + 1)) : seconds;
    }

    private bool TakeEnergy(int count)
    {
        if (!_sceneModule.HaveEnoughPhysical(count))
            return false;
        _sceneModule.SubtractionResources(ResourceType.Power, count); // takes none while energy is unlimited
        return true;
    }

    /// <summary>Grants experience and shows it flying out of an item.</summary>
    private void GrantExp(GoodsEntity from, int exp, int effectDelay)
    {
        _sceneModule.AddSceneResources(ResourceType.Exp, exp, 1300, _sceneModule.CurrentScene, true);
        PlayResourcesAddAnimation(from.EntityId, exp: exp, delay: effectDelay);
    }

    /// <summary>The rounds of felling or digging that are left.</summary>
    private static int RoundsLeft(GoodsEntity entity) => entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);
}
