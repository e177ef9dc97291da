namespace Hotfix.Game.Modules;

/// <summary>Waits until all other windows are closed, then opens a window and ends when the player has closed it.</summary>
public class UTHCreateNonOverlayableTopView<TView>(bool passTriggerAsViewParams, TriggerPriorityDef priority)
    : UTHCreateOverlayableTopView<TView>(passTriggerAsViewParams, priority)
    where TView : View
{
    public override async Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await base.Invoke(trigger, token);
    }

    public override string ToString() => $"[UTHCreateNonOverlayableTopView<{typeof(TView).Name}>]";
}
