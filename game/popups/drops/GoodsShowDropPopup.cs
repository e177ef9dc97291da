using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Shows the drops that wait in an item; a tap places them around it. It turns red when not all find room. Open it with the item.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GoodsShowDropPopup.prefab")]
public class GoodsShowDropPopup : ItemPopup
{
    private const string NorBgFileName = "CommonPopup3.png",
        NorArrowFileName = "CommonPopup4.png";
    private const string RedBgFileName = "CommonPopup3_Red.png",
        RedArrowFileName = "CommonPopup4_Red.png";

    [Component("PanelBG")]
    public UIImage PanelBg = null!;

    [Component("PanelBG/Image")]
    public UIImage PanelArrow = null!;

    [Component("PanelBG/ImageIcon")]
    public UIImage ImageIcon = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private Func<Task>? _actionCliamedHandle;

    /// <summary>The callback runs after every tap, whether or not all drops found room.</summary>
    public void SetClientClaimedHandle(Func<Task> handle) => _actionCliamedHandle = handle;

    /// <summary>Shows the first waiting drop.</summary>
    public virtual async Task UpdateView()
    {
        if (Entity.DropItems is not { } drop || drop.GetFirstDropItem() is not { } first)
            return;
        PanelBg.Sprite = LoadPicture(drop.GetRed() ? RedBgFileName : NorBgFileName);
        PanelArrow.Sprite = LoadPicture(drop.GetRed() ? RedArrowFileName : NorArrowFileName);
        ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(first.GoodsId));
    }

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public async Task OnPanelClick()
    {
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, Entity.EntityId);
        bool isSettled = _goodsModule.DropGoods(Entity.Location, Entity.DropItems, IsReplacedByLastDrop(Entity) ? Entity : null);
        CollectResources();
        _actionCliamedHandle?.Invoke().Forget();
        if (isSettled)
        {
            FadeOutAndRecycle();
            return;
        }
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
        if (Object != null)
            await UpdateView();
    }

    /// <summary>Override it for items that also give resources.</summary>
    protected virtual void CollectResources() { }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        await UpdateView();
        return true;
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        await UpdateView();
        return true;
    }

    /// <summary>Whether the last drop may take the cell of the item itself. A box that opens by itself stays on the board.</summary>
    private static bool IsReplacedByLastDrop(GoodsEntity item) =>
        item.GoodsType is GoodsTypeDef.ResourcesTree or GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage
        && !item.GetBooleanProperty(GoodsPropertyType.AutoDropped);

    private Sprite? LoadPicture(string file) => LoadAsset<Sprite>(PathDef.PopupDir + file);
}
