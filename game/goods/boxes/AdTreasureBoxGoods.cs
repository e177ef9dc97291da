using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Money that comes with extra goods. The goods drop onto the board first; then a tap collects the money.</summary>
public sealed class AdTreasureBoxGoods : AutoTreasureBoxGoods
{
    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GoodsCollectConfirmPopup> _collectConfirmPopup;

    /// <summary>Set once the item is collected, so that further taps are ignored.</summary>
    private bool _isCollected;

    public AdTreasureBoxGoods() => _collectConfirmPopup = AddPopup<GoodsCollectConfirmPopup>(new(138.5f, 115), isHigh: true);

    protected override async Task OnClick()
    {
        if (_isCollected)
            return;
        await base.OnClick();
        if (!Entity.Interactive() || IsShowDropGoods() || !GoodsDef.GoodsTypeToResourceType.ContainsKey(Entity.GoodsType))
            return;
        if (Entity.GetIntProperty(GoodsPropertyType.NextId) != 0 && GetModule<SettingModule>().IsGoodsCollectOn())
            await OpenGoodsCollectConfirmPopup();
        else
            Collect();
    }

    private Task OpenGoodsCollectConfirmPopup() => _collectConfirmPopup.Show(popup => popup.SetCollectCallBack(OnCollectConfirmCallBack));

    private Task OnCollectConfirmCallBack()
    {
        if (GoodsRewardClickCallBack())
            Collect();
        return Refresh();
    }

    private void Collect()
    {
        _isCollected = _goodsModule.CollectionResourcesGoods(Entity);
        if (!_isCollected)
            return;
        PlaySoundById(SoundIdDef.GoodsHarvest_2);
        HideUI();
        PlayAnimation(GoodsDef.AnimationNameDisappear);
    }
}
