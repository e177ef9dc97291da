namespace Hotfix.Game.Modules;

/// <summary>Base of the handlers that open a window and hold the queue until the player has closed it.</summary>
/// <param name="passTriggerAsViewParams">Whether the window gets the fired trigger as its context.</param>
/// <param name="priority">The handler's place in the queue.</param>
public abstract class UTHCreateTopView<TView>(bool passTriggerAsViewParams, TriggerPriorityDef priority) : UTHAsynchronisation(priority)
    where TView : View
{
    public override string ToString() => $"[UTHCreateTopViewAndWait<{typeof(TView).Name}>]";

    protected async Task CreateTopViewAndWait(IUniversalTrigger trigger, CancellationToken token)
    {
        var view = await View.CreateTopView<TView>(token, passTriggerAsViewParams ? trigger : null);
        if (view != null)
            await view.WaitForRecycle(token);
    }
}
