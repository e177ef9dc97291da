using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine with its stars. A tap offers a dig, or drops the ore of the last dig onto the board.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class MineralResourcesGoods : GoodsView
{
    /// <summary>Milliseconds that a dig is shown before its ore can be taken.</summary>
    private const int DigDuration = 2000;

    private static readonly Vector2 _dropOffset = new(277, 180);

    private readonly HeadPopup<MineralResourcesStarPopup> _mineralResourcesStarPopup;
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;
    private readonly HeadPopup<FellingTreePopup> _fellingPopup;
    private readonly ItemEffect _effectProduct;
    private bool _isProduct;

    public MineralResourcesGoods()
    {
        _mineralResourcesStarPopup = AddPopup<MineralResourcesStarPopup>(GoodsDef.FourTilePopupOffset);
        _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(_dropOffset);
        _fellingPopup = AddPopup<FellingTreePopup>(GoodsDef.FourTilePopupOffset, isHigh: true);
        _effectProduct = AddEffect("Assets/Bundles/Effects/Prefabs/EFF_WaKuangYanWu.prefab", GoodsDef.CenterOffsetScene);
    }

    public bool IsShowDrop() => Entity.HasDrops();

    protected override async Task OnClick()
    {
        if (
            _isProduct
            || !Entity.GetBooleanProperty(GoodsPropertyType.WorkCompleted)
            || Entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes) < 1
        )
            return;
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        if (IsShowDrop())
            await DropWaiting();
        else
            await OpenFellingPopup();
    }

    /// <summary>The popup of waiting ore stands where the stars do, so only one of them is shown.</summary>
    protected override Task UpdateView()
    {
        if (IsDisappearing)
            return Task.CompletedTask;
        bool showsDrop = IsShowDrop() && !_isProduct;
        return Task.WhenAll(
            ShowWaiting(showsDrop, _goodsShowDropPopup),
            OpenOrHide(!showsDrop && Entity.Interactive(), _mineralResourcesStarPopup, OpenStarPopup)
        );
    }

    private Task OpenStarPopup() => _mineralResourcesStarPopup.Show(popup => popup.Refresh());

    private Task OpenFellingPopup()
    {
        _mineralResourcesStarPopup.Hide();
        return _fellingPopup.Show(popup =>
        {
            popup.SetFellingCallBack(OnDigOre);
            return popup.UpdateView();
        });
    }

    private async Task ShowProductEffect()
    {
        await _effectProduct.Show();
        await Wait.Milliseconds(DigDuration, GetDestroyCancellationToken());
        _effectProduct.Hide();
    }

    private async Task OnDigOre(ObResourcesContext context)
    {
        _isProduct = Board.DigMine(Entity);
        await UpdateView();
        if (!_isProduct)
            return;
        PlaySoundById(SoundIdDef.Mining);
        PlayAnimation("DouDong01");
        await ShowProductEffect();
        _isProduct = false;
        await Refresh();
    }

    /// <summary>The rules count the dig only when no ore is left waiting.</summary>
    protected override Task CountDrop()
    {
        Board.ReceiveOreReward(Entity);
        return UpdateView();
    }
}
