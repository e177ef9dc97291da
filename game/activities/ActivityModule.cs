using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>No festivals yet.</summary>
public sealed class ActivityModule : ModuleBase
{
    /// <summary>Gold for a diamond while prices are taken in gold.</summary>
    public static int DiamondToCoinNum => FunctionUtils.GetIntValue(FunctionIdDef.DiamondExchangeCoin);

    /// <summary>By id.</summary>
    public Dictionary<int, ActivityObj> ActDic { get; } = [];

    /// <summary>Whether one of this kind goes on now, on this island or, if asked, on any.</summary>
    public bool HasValidActivity(ActivityType activityType, bool ignoreScene = false) => false;

    /// <summary>Whether the home screen may show it.</summary>
    public bool CheckCreateActivity(ActivityObj activity) => true;

    /// <summary>The one that came forward last.</summary>
    public int GetIndex() => 0;

    /// <summary>What the server knows better.</summary>
    public void LoadServeActivityInfo(IReadOnlyList<ActData> actDataList) { }

    /// <summary>What the player does at an item brings a festival forward. The delay is in milliseconds.</summary>
    public void CreateActivityElf(ActivityType activityType, int progress, GoodsEntity? entity, int delay) { }
}
