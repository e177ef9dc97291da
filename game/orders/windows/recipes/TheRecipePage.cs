using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Common.UILayoutGroup;
using XlsxConvert.Auto.OrderConf;

namespace Hotfix.Game.UI.Orders;

/// <summary>The recipe book: all recipes, the unlocked ones first. A tap on one shows what it takes.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/TheRecipePage.prefab")]
public sealed class TheRecipePage : UIItem
{
    /// <summary>How far below the middle of its recipe the info window hangs.</summary>
    private const float InfoOffset = 111;

    [SubView("ImageBG/MaterialScrollView/Viewport/Content")]
    public UILayoutGroup<RecipeItem> RecipesLayout = null!;

    [SubView("InfoWindow")]
    public InfoPanel InfoWindow = null!;

    private List<int> _recipeIds = [];

    /// <summary>The recipe whose info is shown, or 0.</summary>
    private int _currentShowIndex;

    /// <summary>Hides the info window on any scrolling, by drag or wheel, because it does not move with its recipe.</summary>
    [ComponentEvent("ImageBG/MaterialScrollView", ViewEventType.ScrollValueChange)]
    public void CloseInfoWindowScrollEvent(Vector2 value) => HideInfo();

    protected override Task<bool> OnOpen(object? context)
    {
        _recipeIds =
        [
            .. GameTables.All<OrderConf_Recipe_Record>().Select(row => row.Id).Order().OrderByDescending(OrderUtils.RecipeIsUnLocked),
        ];
        RecipesLayout.SetItemEnabledAction(ItemEnabled);
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        HideInfo();
        RecipesLayout.ItemCount = _recipeIds.Count;
        RecipesLayout.ForceRebuildItems(true);
        return base.OnRefresh(context);
    }

    private Task ItemEnabled(RecipeItem item, int index)
    {
        item.SetClickCallBack(ClickCallBack);
        return item.Open(_recipeIds[index]);
    }

    private void ClickCallBack(Transform cell, int recipeId)
    {
        bool wasShown = recipeId == _currentShowIndex;
        HideInfo();
        if (wasShown)
            return;
        _currentShowIndex = recipeId;
        InfoWindow.SetData(recipeId);
        InfoWindow.SetLocalPosition(Transform.ToLocal(cell.Position) with { Z = 0 } - new Vector3(0, InfoOffset, 0));
        InfoWindow.SetActive(true);
    }

    private void HideInfo()
    {
        _currentShowIndex = 0;
        InfoWindow.SetActive(false);
    }
}
