using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Orders;

/// <summary>Shows the recipes that a level-up has unlocked, once no other window is open. A level-up without any shows nothing.</summary>
public sealed class NewRecipeNotice()
    : UTHCreateNonOverlayableTopView<RecipeUnLockDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowNewOrder)
{
    protected override Task OnInvoke(IUniversalTrigger trigger, CancellationToken token) =>
        RecipeUnLockDialog.GetRecipeIds(trigger).Count > 0 ? base.OnInvoke(trigger, token) : Task.CompletedTask;
}
