/*
 * Draws one order in the list and passes taps on with the order's id. OnOpen stores the id,
 * connects the badge and the reward row, and then refreshes; a refresh reads the order again and
 * redraws everything that depends on its recipe, the festival, the selection and the order's
 * state. A change of selection therefore shows once the cell is refreshed.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>One order of the list: its dish, its rewards and its state. Open it with the order's id.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/OrderItem.prefab", loadSync: true)]
public sealed class OrderItem : UIItem
{
    [Component("ImageBG")]
    public UIImage ImageBg = null!;

    [Component("ImageBG/Image")]
    public UIImage ImageIcon = null!;

    [Component("ImageBG/ImageSelect")]
    public UIImage ImageSelect = null!;

    [SubView("ImageBG/RewardContent/Viewport/Content")]
    public UILayoutGroup<FoodRewardItem> RewardContent = null!;

    [SubView("ImageBG/Badge")]
    public BadgeViewV1 Badge = null!;

    [GameObject("ImageBG/ImageClock")]
    public SceneObject ImageClock = null!;

    [GameObject("ImageBG/ImageComplete")]
    public SceneObject ImageComplete = null!;

    /// <summary>The recipe's grade, shown during an order festival.</summary>
    [GameObject("ImageBG/StarContent")]
    public SceneObject StarObj = null!;

    [GameObject("ImageBG/StarContent/Image${range}", 1, 3)]
    public List<SceneObject> StarObjs = null!;

    private readonly OrderModule _orderModule = GetModule<OrderModule>();
    private int _orderId;
    private List<int> _rewardItems = [];
    private Func<int, Task>? _clickCallBack;

    /// <summary>Where the festival points of this order fly from.</summary>
    public Vector3 PointsOrigin => StarObjs[0].Transform.Position + new Vector3(0, 2, 0);

    public void SetOrderItemsClickCallBack(Func<int, Task> callBack) => _clickCallBack = callBack;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OrderClickCallBack() => _clickCallBack?.Invoke(_orderId) ?? Task.CompletedTask;

    protected override async Task<bool> OnOpen(object? context)
    {
        _orderId = (int)context!;
        Badge.SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.OrderListItem, _orderId));
        // Set before the refresh, which rebuilds the row. The callback reads the _rewardItems
        // field when it runs, so it sees the list of the latest UpdateView.
        RewardContent.SetItemEnabledAction((icon, index) => icon.Open(_rewardItems[index]));
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        // An order that is gone or has no recipe is logged, and the cell keeps its last look.
        if (_orderModule.GetOrderById(_orderId) is { Recipe: > 0 } order)
            UpdateView(order.Recipe);
        else
            Logger.Error(LogTagDef.UI, "OrderItem invalid OrderDetails!");
        return base.OnRefresh(context);
    }

    private void UpdateView(int recipeId)
    {
        // The list is replaced before the count and the rebuild, so that the indexes handed to the
        // callback fit it.
        _rewardItems = _orderModule.GetRecipeRewardItems(recipeId);
        RewardContent.ItemCount = _rewardItems.Count;
        RewardContent.ForceRebuildItems(true);
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(recipeId));

        bool isFestival = GetModule<ActivityModule>().HasValidActivity(ActivityType.Order);
        StarObj.Active = isFestival;
        // A grade of 2 turns on the first two stars and turns off the third. Without a recipe
        // configuration the comparison is with null, which is false, so all of them are off.
        for (int i = 0; i < StarObjs.Count; i++)
            StarObjs[i].Active = i < OrderUtils.GetRecipeConfig(recipeId)?.Grade;

        // Advanced recipes get the special pictures at any time; during a festival all orders do.
        bool isSpecial = isFestival || OrderUtils.IsAdvanceRecipe(recipeId);
        ImageBg.Sprite = LoadAsset<Sprite>(TheOrderPanel.TextureDir + (isSpecial ? "OrderButton3-2.png" : "OrderButton3-1.png"));
        ImageSelect.Sprite = LoadAsset<Sprite>(TheOrderPanel.TextureDir + (isSpecial ? "OrderButton3-4.png" : "OrderButton3.png"));

        bool isSelected = _orderId == _orderModule.GetCurrentCreateOrder();
        ImageSelect.Object.Active = isSelected;
        // The selected order is drawn at full size and the others at 0.85. The stars lie inside
        // this image and shrink with it, so they come out at 0.5 for the selected order and at 0.4
        // times 0.85, or 0.34, for the rest.
        ImageBg.Transform.LocalScale = new(isSelected ? 1 : .85f);
        StarObj.Transform.LocalScale = new(isSelected ? .5f : .4f);

        var state = _orderModule.GetOrderState(_orderId);
        // The clock and the completion mark exclude each other, and in any other state both are
        // hidden.
        ImageClock.Active = state == OrderState.Making;
        ImageComplete.Active = state == OrderState.Complete;
    }
}
