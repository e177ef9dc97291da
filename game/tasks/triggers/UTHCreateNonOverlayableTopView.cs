namespace Hotfix.Game.Modules;

/// <summary>Waits until all other windows are closed, then opens a window and ends when the player has closed it.</summary>
public class UTHCreateNonOverlayableTopView<TView>(bool passTriggerAsViewParams, TriggerPriorityDef priority)
    : UTHCreateTopView<TView>(passTriggerAsViewParams, priority)
    where TView : View
{
    protected override async Task OnInvoke(IUniversalTrigger trigger, CancellationToken token)
    {
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await CreateTopViewAndWait(trigger, token);
    }

    public override string ToString() => $"[UTHCreateNonOverlayableTopView<{typeof(TView).Name}>]";
}
