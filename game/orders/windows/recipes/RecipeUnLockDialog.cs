using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.UI.Orders;

/// <summary>The dishes that islanders may order from now on. Open it with a list of their ids; after a second any tap closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/RecipeUnLockDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class RecipeUnLockDialog : ChoicePanel
{
    private const float LeastSeconds = 1;

    [SubView("SafeArea/ImageBG/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<NewRecipeItem> NewRecipeContent = null!;

    private bool _mayClose;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBackClick() => _mayClose ? ClosePanel() : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        var goodsIds = (List<int>)context!;
        NewRecipeContent.SetItemEnabledAction((item, index) => item.Open(goodsIds[index]));
        NewRecipeContent.ItemCount = goodsIds.Count;
        NewRecipeContent.ForceRebuildItems(true);
        AttachTimer(LeastSeconds, () => _mayClose = true);
        return base.OnOpen(context);
    }
}
