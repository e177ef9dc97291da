using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// An item that a tap collects: materials, wands, coins, diamonds, energy, books and polish. If the item could still be merged, a popup may
/// ask for confirmation first.
/// </summary>
public sealed class CollectionAbleGoods : GoodsView
{
    private const string InviteAnimation = "WuPinDianJi2";

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GoodsCollectConfirmPopup> _collectConfirmPopup;

    /// <summary>Set once the item is collected, so that further taps are ignored.</summary>
    private bool _isCollected;

    public CollectionAbleGoods() => _collectConfirmPopup = AddPopup<GoodsCollectConfirmPopup>(new(138.5f, 115), isHigh: true);

    /// <summary>An item that cannot be merged any further plays an animation that invites a tap.</summary>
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
        await OpenArrowTipsPopup(IsShowGuideTipArrow);
        PlayInviteAnimation();
        return true;
    }

    protected override void AfterAppear()
    {
        base.AfterAppear();
        PlayInviteAnimation();
    }

    protected override async Task OnClick()
    {
        if (_isCollected)
            return;
        await base.OnClick();
        // During a lesson the confirmation is skipped, because the lesson asked for the tap.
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
            await OpenGoodsCollectConfirmPopup();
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

    private Task OpenGoodsCollectConfirmPopup() => _collectConfirmPopup.Show(popup => popup.SetCollectCallBack(OnCollectConfirmCallBack));

    private async Task OnCollectConfirmCallBack()
    {
        await CollectClick(needCheck: false);
        await Refresh();
    }

    private void PlayInviteAnimation()
    {
        if (IsPlayCollectAnimation)
            PlayAnimation(InviteAnimation);
    }
}
