using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Shows the drops that wait in an item; a tap places them around it. It is red while drops are left over and
/// the board is full. Open it with the item.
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

    private Func<Task>? _actionCliamedHandle;

    /// <summary>The callback runs after every tap, whether or not all drops found room.</summary>
    public void SetClientClaimedHandle(Func<Task> handle) => _actionCliamedHandle = handle;

    /// <summary>Shows the first waiting drop.</summary>
    public virtual async Task UpdateView()
    {
        if (Entity.DropItems is not { } drop || drop.GetFirstDropItem() is not { } first)
            return;
        bool isStuck = drop.GetRed() && !GetModule<GoodsModule>().FindEmptySpace(1, out _);
        PanelBg.Sprite = LoadPicture(isStuck ? RedBgFileName : NorBgFileName);
        PanelArrow.Sprite = LoadPicture(isStuck ? RedArrowFileName : NorArrowFileName);
        ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(first.GoodsId));
    }

    /// <summary>Whatever comes or goes changes the room on the board. The end of the frame shows what is left of it.</summary>
    [Event(EventIdDef.GoodsViewAdd), Event(EventIdDef.GoodsViewRemove), Event(EventIdDef.GoodsViewDirectRemove)]
    [Event(EventIdDef.AreaActivated)]
    public async Task OnRoomChanged(IEvent e)
    {
        if (Entity.DropItems?.GetRed() != true)
            return;
        await Wait.EndOfFrame(GetDestroyCancellationToken());
        await UpdateView();
    }

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public async Task OnPanelClick()
    {
        bool isEmpty = GoodsView.DropWaiting(Entity);
        _actionCliamedHandle?.Invoke().Forget();
        if (isEmpty)
            FadeOutAndRecycle();
        else if (Object != null)
            await UpdateView();
    }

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

    private Sprite? LoadPicture(string file) => LoadAsset<Sprite>(PathDef.PopupDir + file);
}
