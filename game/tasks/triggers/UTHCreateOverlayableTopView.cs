namespace Hotfix.Game.Modules;

/// <summary>Opens a window over whatever is there and ends when the player has closed it.</summary>
public class UTHCreateOverlayableTopView<TView>(bool passTriggerAsViewParams, TriggerPriorityDef priority)
    : UTHCreateTopView<TView>(passTriggerAsViewParams, priority)
    where TView : View
{
    protected override Task OnInvoke(IUniversalTrigger trigger, CancellationToken token) => CreateTopViewAndWait(trigger, token);

    public override string ToString() => $"[UTHCreateOverlayableTopView<{typeof(TView).Name}>]";
}
