using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Orders;

/// <summary>The dishes that islanders may order from now on. After a second any tap closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/RecipeUnLockDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class RecipeUnLockDialog : ChoicePanel
{
    private const float MinShowSeconds = 1;

    [SubView("SafeArea/ImageBG/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<NewRecipeItem> NewRecipeContent = null!;

    private bool _mayClose;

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
    public Task OnBackClick() => _mayClose ? ClosePanel() : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        RefreshData(context);
        AttachTimer(MinShowSeconds, () => _mayClose = true);
        return base.OnOpen(context);
    }

    private void RefreshData(object? context) => NewRecipeContent.Show(GetRecipeIds(context), (item, goodsId) => item.Open(goodsId));
}
