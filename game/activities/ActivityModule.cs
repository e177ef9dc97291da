using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>No festivals yet.</summary>
public sealed class ActivityModule : ModuleBase
{
    /// <summary>Whether one is running, on this island unless that does not matter.</summary>
    public bool HasValidActivity(ActivityType activityType, bool ignoreScene) => false;

    /// <summary>What the server knows better.</summary>
    public void LoadServeActivityInfo(IReadOnlyList<ActData> actDataList) { }
}
