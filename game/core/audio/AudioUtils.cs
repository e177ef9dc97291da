using Ostrel.Core.Utils;
using XlsxConvert.Auto.AudioConf;

namespace Hotfix.Common.Utils;

/// <summary>Plays rows of the audio tables. A row that is missing or names no clip plays nothing and returns 0.</summary>
public static class AudioUtils
{
    private static IAudioManager Audio => HotfixApp.Instance().GetAudioManager();

    public static int PlaySoundById(int cfgId, bool loop = false) =>
        GameTables.Reader.GetRecord<AudioConf_Sound_Record>("Id", cfgId) is { Path.Length: > 0 } row
            ? Audio.PlaySound(PathUtils.Combine(PathDef.AudioDir, row.Path), row.Volume / 100f, loop, row.StartTime / 1000f)
            : 0;

    /// <summary>The music loops until other music replaces it.</summary>
    public static int PlayMusicById(int cfgId) =>
        GameTables.Reader.GetRecord<AudioConf_Music_Record>("Id", cfgId) is { Path.Length: > 0 } row
            ? Audio.PlayMusic(PathUtils.Combine(PathDef.AudioDir, row.Path), row.Volume / 100f, loop: true)
            : 0;
}
