using Hotfix.Engine;
using Hotfix.Game.Modules;
using Tests.Game.Guide;
using XlsxConvert.Auto.PlotConf;

namespace Tests.Windows.Tours;

/// <summary>Every line of every story; a picture of each speaker.</summary>
public sealed class StoriesTour : Tour
{
    protected override GameOptions Options => new();

    protected override void Walk()
    {
        HashSet<string> speakers = [];
        foreach (int plotId in GameTables.All<PlotConf_Plot_Record>().Select(row => row.PlotId).Distinct())
        {
            var playing = Game.Module<PlotModule>().EnterPlotAsync(plotId, PlotModule.FirstNodeId);
            while (Game.Try(() => playing.IsCompleted || Game.IsShown("PlotPanel/Next"), 20, step: 1) && !playing.IsCompleted)
            {
                if (speakers.Add(Game.TextOf("PlotPanel/TextName")))
                    Look($"speaker-{speakers.Count}");
                Check($"{plotId}");
                Game.Tap(Pupil.Middle);
                Game.Step(1);
            }
        }
    }
}
