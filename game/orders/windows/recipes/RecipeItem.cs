using GameEngine;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>One recipe of the book: its dish, or a lock with the level that opens it. Open it with its id.</summary>
public sealed class RecipeItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("ImageLock")]
    public SceneObject ImageLock = null!;

    [GameObject("ItemGray")]
    public SceneObject ItemGray = null!;

    private int _recipeId;
    private Action<Transform, int>? _callBack;

    public void SetClickCallBack(Action<Transform, int> callBack) => _callBack = callBack;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void ShowInfo()
    {
        if (OrderUtils.RecipeIsUnLocked(_recipeId))
            _callBack?.Invoke(Transform, _recipeId);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        _recipeId = (int)context!;
        return await base.OnOpen(context) && await Refresh();
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        bool isUnlocked = OrderUtils.RecipeIsUnLocked(_recipeId),
            isAdvance = OrderUtils.IsAdvanceRecipe(_recipeId);
        ItemIcon.SetActive(isUnlocked);
        ItemGray.Active = ImageLock.Active = TextLevel.Object.Active = !isUnlocked;
        TextLevel.SetLocalizeId(isAdvance ? "ID_LEVEL_LESS_COOK" : "ID_LEVEL_LESS_MAIN", OrderUtils.GetRecipeConfig(_recipeId)?.Condition);
        if (isUnlocked)
        {
            await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, _recipeId, 0));
            ItemIcon.SetClickEnabled(false);
            ItemIcon.ImageBG.Sprite = LoadAsset<Sprite>(GetItemBgPath(isAdvance));
        }
        return await base.OnRefresh(context);
    }

    private static string GetItemBgPath(bool isAdvance) => TheOrderPanel.TextureDir + (isAdvance ? "OrderItem2.png" : "OrderLabel4.png");
}
