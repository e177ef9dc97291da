/*
 * Applies the row's locks, then starts the plot named by CommonParams at its first node and awaits
 * it.
 */
using Hotfix.Game.Modules;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Plays a story.</summary>
public sealed class EnterPlotStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    protected override async Task Run()
    {
        GuidePrepare();
        // Cancelling the token ends this wait, not the plot's own task.
        await HotfixApp.GetModule<PlotModule>().EnterPlotAsync(ParsePlotId(), PlotModule.FirstNodeId).WaitAsync(Token);
    }

    private int ParsePlotId() => TableNumber.Truncated(GuideStepRecord.CommonParams) ?? 0;
}
