namespace Hotfix.Game.Modules;

/// <summary>Opens a window over whatever is there and ends when the player has closed it. The window may get the trigger that has fired.</summary>
public class UTHCreateOverlayableTopView<TView>(bool passTriggerAsViewParams, TriggerPriorityDef priority)
    : UniversalTriggerHandler(priority)
    where TView : View
{
    public override async Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        var view = await View.CreateTopView<TView>(token, passTriggerAsViewParams ? trigger : null);
        if (view != null)
            await view.WaitForRecycle(token);
    }

    public override string ToString() => $"[UTHCreateOverlayableTopView<{typeof(TView).Name}>]";
}
