using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.UI.Home;

// The merge preview, and the arrows that point at buttons.
public sealed partial class MainHomePage
{
    /// <summary>The size of a preview icon relative to the item on the board.</summary>
    private const float TipScale = .8f;

    [GameObject("PanelBG/PanelTips")]
    public SceneObject PanelTips = null!;

    [Component("PanelBG/PanelTips/GoodsContent1/ImageIcon1")]
    public UIImage ImageIcon1 = null!;

    [Component("PanelBG/PanelTips/GoodsContent2/ImageIcon2")]
    public UIImage ImageIcon2 = null!;

    [Component("PanelBG/ArrowPosContainer/ShopArrow")]
    public Transform ShopArrow = null!;

    [Component("PanelBG/ArrowPosContainer/EnergyArrow")]
    public Transform EnergyArrow = null!;

    [Component("PanelBG/ArrowPosContainer/OrderArrow")]
    public Transform OrderArrow = null!;

    private ArrowItem? _arrowItem;
    private MergeTipsContext? _mergeTips;

    [Event(EventIdDef.MergeTipsShow)]
    public async Task OnMergeTipsShow(IEvent e)
    {
        if (!e.TryGetContext<MergeTipsContext>(out var tips) || tips is not { GoodsId: > 0, NextGoodsId: > 0 })
            return;
        if (GetTipRow(tips.GoodsId) is not { } first || GetTipRow(tips.NextGoodsId) is not { } second)
            return;
        _mergeTips = tips;
        await ShowInTip(ImageIcon1, first);
        await ShowInTip(ImageIcon2, second);
        if (_mergeTips == tips)
            PanelTips.Active = true;
    }

    [Event(EventIdDef.MergeTipsHide)]
    public void OnMergeTipsHide(IEvent e)
    {
        _mergeTips = null;
        PanelTips.Active = false;
    }

    /// <summary>
    /// When what a task needs is not on the board, points an arrow at the button that offers it, or at the next area if it lies under the fog.
    /// </summary>
    [Event(EventIdDef.AddUIArrow)]
    public async Task OnAddUIArrow(IEvent e)
    {
        if (!e.TryGetContext<DailyTaskFindType>(out var search))
            return;
        var wanted = (TaskType)search.TaskType;
        _arrowItem?.Recycle();
        if (wanted == TaskType.ClearMist || search.FindType.Any(GetModule<GoodsModule>().IsUnderFog))
        {
            GameEvents.Dispatch(EventIdDef.PointToSceneNextAreaArrow);
            return;
        }
        _arrowItem = await CreateSubView<ArrowItem>(
            wanted switch
            {
                TaskType.FinishOrder => OrderArrow,
                TaskType.GoblinType => EnergyArrow,
                _ => ShopArrow,
            }
        );
    }

    /// <summary>Null for islanders, who get no tip.</summary>
    private static GoodsConf_Goods_Record? GetTipRow(int goodsId) =>
        GoodsUtils.GetGoodsConfig(goodsId) is { GoodType: not (int)GoodsTypeDef.Character } row ? row : null;

    private async Task ShowInTip(UIImage image, GoodsConf_Goods_Record row)
    {
        image.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(row.Id));
        image.Transform.LocalScale = new(TipScale * (row.IconScale > 0 ? row.IconScale / 100f : 1));
    }
}
