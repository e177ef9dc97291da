using XlsxConvert.Auto.AudioConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every sound and tune which the game plays by id has a row.</summary>
internal sealed class Sounds : ICheck
{
    private const int LastSound = 36;
    private const int NoSound = 34;
    private const int Tunes = 4;

    public void Run(GameData game, Report report)
    {
        var sounds = game.Rows<AudioConf_Sound_Record>().Select(sound => sound.Id).ToHashSet();
        for (int id = 1; id <= LastSound; id++)
            report.Require<AudioConf_Sound_Record>(id == NoSound || sounds.Contains(id), $"the game plays the sound {id}");

        var tunes = game.Rows<AudioConf_Music_Record>().Select(tune => tune.Id).ToHashSet();
        for (int id = 1; id <= Tunes; id++)
            report.Require<AudioConf_Music_Record>(tunes.Contains(id), $"the game plays the tune {id}");
    }
}
