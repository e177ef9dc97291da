using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Orders;

/// <summary>
/// Shows the recipes that a level-up has unlocked, once no other window is open. Nothing is shown without new recipes, nor before the first
/// islander is home, since nobody could order them.
/// </summary>
public sealed class NewRecipeNotice()
    : UTHCreateNonOverlayableTopView<RecipeUnLockDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowNewOrder)
{
    protected override Task OnInvoke(IUniversalTrigger trigger, CancellationToken token) =>
        HotfixApp.GetModule<NpcModule>().NpcCount > 0 && RecipeUnLockDialog.GetRecipeIds(trigger).Count > 0
            ? base.OnInvoke(trigger, token)
            : Task.CompletedTask;
}
