using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Orders;

/// <summary>The dishes that islanders may order from now on. A tap anywhere closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/RecipeUnLockDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class RecipeUnLockDialog : ChoicePanel
{
    [SubView("SafeArea/ImageBG/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<NewRecipeItem> NewRecipeContent = null!;

    /// <summary>
    /// The recipes to show for an open context: a list of ids as it is, or the recipes that a fired level-up trigger has unlocked.
    /// </summary>
    public static List<int> GetRecipeIds(object? context) =>
        (context is IUniversalTrigger trigger ? trigger.GetResult<UniversalTriggerResult>() : context) switch
        {
            List<int> ids => ids,
            UTRSceneLevelUp(var old, var level) => OrderUtils.ParseLevelChangedAddNewRecipes(RecipeConditionType.SceneLevel, old, level),
            UTRHeroAttributePropertyLevelUp(var old, var level) => OrderUtils.ParseLevelChangedAddNewRecipes(
                RecipeConditionType.CookingLevel,
                old,
                level
            ),
            _ => [],
        };

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBackClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        RefreshData(context);
        return base.OnOpen(context);
    }

    private void RefreshData(object? context) => NewRecipeContent.Show(GetRecipeIds(context), (item, goodsId) => item.Open(goodsId));
}
