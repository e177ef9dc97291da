namespace Hotfix.Game.Modules;

/// <summary>A festival.</summary>
public sealed class ActivityObj
{
    public int ActivityId { get; init; }
    public ActivityType ActType { get; init; }
    public ActivityStateType State { get; set; }

    /// <summary>Where the player sees it, and where it puts things on the board.</summary>
    public List<int> SceneIds { get; init; } = [];
    public List<int> ActivitySceneIds { get; init; } = [];

    /// <summary>The template of its button.</summary>
    public string PrefabPath { get; init; } = "";

    /// <summary>What waits on the board to be collected for it.</summary>
    public Dictionary<ulong, object> BubbleDic { get; } = [];

    public int GetActivitySceneId() => ActivitySceneIds.FirstOrDefault();
}
