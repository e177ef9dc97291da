using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Orders;

/// <summary>Shows the recipes that a level-up has unlocked, once no other window is open. A level-up without any shows nothing.</summary>
public sealed class NewRecipeNotice()
    : UTHCreateNonOverlayableTopView<RecipeUnLockDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowNewOrder)
{
    public override Task Invoke(IUniversalTrigger trigger, CancellationToken token) =>
        RecipeUnLockDialog.GetRecipeIds(trigger).Count > 0 ? base.Invoke(trigger, token) : Task.CompletedTask;
}
