using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Orders;

/// <summary>Shows the recipes that a level-up has unlocked, once no other window is open. A level-up without any shows nothing.</summary>
public sealed class NewRecipeNotice() : UniversalTriggerHandler(TriggerPriorityDef.ShowNewOrder)
{
    public override async Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        var recipeIds = trigger.GetResult<UniversalTriggerResult>() switch
        {
            UTRSceneLevelUp(var old, var level) => OrderUtils.ParseLevelChangedAddNewRecipes(RecipeConditionType.SceneLevel, old, level),
            UTRHeroAttributePropertyLevelUp(var old, var level) => OrderUtils.ParseLevelChangedAddNewRecipes(
                RecipeConditionType.CookingLevel,
                old,
                level
            ),
            _ => [],
        };
        if (recipeIds.Count == 0)
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        if (await View.CreateTopView<RecipeUnLockDialog>(token, recipeIds) is { } dialog)
            await dialog.WaitForRecycle(token);
    }

    public override string ToString() => "[NewRecipeNotice]";
}
