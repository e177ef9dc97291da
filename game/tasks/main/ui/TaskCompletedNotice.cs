using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Tasks;

/// <summary>Celebrates a finished task: with a window, or with a strip when a window has interrupted the player a moment ago.</summary>
public sealed class TaskCompletedNotice(UniversalTriggerModule triggers)
    : UTHCreateNonOverlayableTopView<TaskCompletedDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.High)
{
    /// <summary>Early tasks end every few seconds, and each window stops the game.</summary>
    private const int SecondsWithoutWindow = 90;

    protected override async Task OnInvoke(IUniversalTrigger trigger, CancellationToken token)
    {
        if (GameLoop.Current.Clock.Time - triggers.LastWindowAt > SecondsWithoutWindow)
        {
            await base.OnInvoke(trigger, token);
            return;
        }
        await Wait.Until(UTHNonOverlayableCtrl.CanOpen, token);
        if (await View.CreateTopView<TaskCompletedNote>(token, trigger) is { } note)
            await note.WaitForRecycle(token);
    }
}
