namespace Hotfix.Game.Modules;

/// <summary>
/// If the function table says so, each scratch costs a video. A watched video is stored in the local preferences until it is used.
/// </summary>
public static class ScratcherVideo
{
    private const string PrefsKeyNameAdFlag = "ScratcherItemAdFlag";

    public static bool IsNeeded => FunctionUtils.GetTruncatedValue(FunctionIdDef.ScratcherAdOpen) == 1 && !IsWatched;

    public static bool IsWatched
    {
        get => PlayerPrefsUtils.GetInt(PrefsKeyNameAdFlag, Uid) == 1;
        set
        {
            if (value == IsWatched)
                return;
            PlayerPrefsUtils.SetInt(PrefsKeyNameAdFlag, Uid, value ? 1 : 0);
            PlayerPrefsUtils.Save();
        }
    }

    private static string Uid => HotfixApp.GetModule<PlayerModule>().UID;
}
