using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Something that a tap takes from the board: materials, wands, coins, diamonds, energy, books and polish. What could still be merged into more
/// may ask first.
/// </summary>
public sealed class CollectionAbleGoods : GoodsView
{
    private const string InviteAnimation = "WuPinDianJi2";

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GuideTipArrowPopup> _guideTipArrowPopup;
    private readonly HeadPopup<GoodsCollectConfirmPopup> _collectConfirmPopup;

    /// <summary>It is on its way to the player; further taps mean nothing.</summary>
    private bool _isCollected;

    public CollectionAbleGoods()
    {
        _guideTipArrowPopup = AddHintArrow();
        _collectConfirmPopup = AddPopup<GoodsCollectConfirmPopup>(
            new(138.5f, 115),
            popup =>
            {
                popup.SetCollectCallBack(OnCollectConfirmCallBack);
                return Task.CompletedTask;
            },
            isHigh: true
        );
    }

    /// <summary>Nothing more can be made of it, so it invites a tap.</summary>
    private bool IsPlayCollectAnimation =>
        !IsDisappearing
        && Entity.Interactive()
        && (Entity.GoodsType == GoodsTypeDef.Material || Entity.GetIntProperty(GoodsPropertyType.NextId) < 1);

    private bool IsShowGuideTipArrow =>
        !IsDisappearing
        && Entity is { GoodsType: GoodsTypeDef.MagicWand or GoodsTypeDef.Material }
        && Entity.Interactive()
        && GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId
        && GetModule<GuideTipsActionModule>().IsShowArrowTips(ResourcesTypeDef.Star);

    public override async Task MovingComplete() => await Refresh();

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (IsShowGuideTipArrow)
            await _guideTipArrowPopup.Show();
        else
            _guideTipArrowPopup.Hide();
        Invite();
        return true;
    }

    protected override void AfterAppear()
    {
        base.AfterAppear();
        Invite();
    }

    protected override async Task OnClick()
    {
        if (_isCollected)
            return;
        await base.OnClick();
        // A lesson that asks for the tap does not also ask whether it was meant.
        bool asksFirst = GetModule<SettingModule>().IsGoodsCollectOn() && !GetModule<GuideModule>().IsGuiding();
        if (GoodsUtils.GetGoodsConfig(Entity.GoodsId) is { } goods)
            await CollectClick(needCheck: goods.Nextid != 0 && asksFirst);
    }

    private async Task CollectClick(bool needCheck)
    {
        if (Entity.State == GoodsState.Unactivated)
            return;
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, EntityId);
        if (needCheck && GoodsDef.GoodsTypeToResourceType.ContainsKey(Entity.GoodsType))
        {
            await _collectConfirmPopup.Show();
            return;
        }
        _isCollected = Collect();
        if (!_isCollected)
            return;
        PlaySoundById(SoundIdDef.GoodsHarvest_2);
        HideUI();
        PlayAnimation(GoodsDef.AnimationNameDisappear);
    }

    private bool Collect()
    {
        switch (Entity.GoodsType)
        {
            case GoodsTypeDef.Material:
                return _goodsModule.CollectMaterialGoods(Entity);
            case GoodsTypeDef.ExpBook:
                return _goodsModule.CollectExpBookGoods(Entity);
            case GoodsTypeDef.MaintainItem:
                return _goodsModule.CollectMaintainGoods(Entity);
            case var type when GoodsDef.GoodsTypeToResourceType.ContainsKey(type):
                return _goodsModule.CollectionResourcesGoods(Entity);
            default:
                Logger.Error(LogTagDef.View, "Goods {0} of type {1} cannot be collected", Entity.GoodsId, Entity.GoodsType);
                return false;
        }
    }

    private async Task OnCollectConfirmCallBack()
    {
        await CollectClick(needCheck: false);
        await Refresh();
    }

    private void Invite()
    {
        if (IsPlayCollectAnimation)
            PlayAnimation(InviteAnimation);
    }
}
