using XlsxConvert.Auto.SceneConf;
using XlsxConvert.Auto.Uideblocking;

namespace Hotfix.Game.Modules;

/// <summary>Decides which islands the player may travel to.</summary>
public sealed class TravelModule : ModuleBase
{
    private const int UnLockParadiseBayId = 113;

    public SceneConf_Scene_Record? GetSceneConfig(int id) => GameTables.Reader.GetRecord<SceneConf_Scene_Record>("Scene", id);

    /// <summary>Area and level conditions refer to the main island. A lock without a condition stays closed.</summary>
    public bool IsTravelUnlock(int lockType, int condition) =>
        (TravelLockType)lockType switch
        {
            TravelLockType.DefUnlock => true,
            _ when condition <= 0 => false,
            TravelLockType.LevelLock => HasLevel(SceneDef.MainSceneId, condition),
            TravelLockType.AreaLock => GetModule<AreaModule>().GetArea(SceneDef.MainSceneId, condition) is { State: AreaState.Activated },
            TravelLockType.ActivityLock => GetModule<ActivityModule>().HasValidActivity((ActivityType)condition, ignoreScene: true),
            _ => false,
        };

    /// <summary>Whether the list of islands shows Paradise Bay at all.</summary>
    public bool IsOpenParadiseBay() =>
        GameTables.Reader.GetRecord<Uideblocking_Uideblocking_Record>("Id", UnLockParadiseBayId) is { } row
        && HasLevel(row.Scene, row.Condition);

    private static bool HasLevel(int sceneId, int level) =>
        GetModule<SceneModule>().GetScene(sceneId) is { } scene && scene.GetIntProperty(ScenePropertyType.Level) >= level;
}
