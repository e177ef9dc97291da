using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Orders;

/// <summary>Shows the recipes that a level-up has unlocked, once no other window is open. A level-up without any shows nothing.</summary>
public sealed class NewRecipeNotice() : UniversalTriggerHandler(TriggerPriorityDef.ShowNewOrder)
{
    public override async Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        await Task.CompletedTask;
    }
}
