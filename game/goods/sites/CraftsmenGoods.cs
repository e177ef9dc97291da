using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A craftsman, who holds a number of seconds of work. His picture is hidden while he works on a building site.</summary>
public sealed class CraftsmenGoods : GoodsView
{
    /// <summary>Milliseconds that the craftsman's flight back takes.</summary>
    private const int ReturnDuration = 500;

    private readonly HeadPopup<CraftsmenSliderPopup> _craftsmenSlider;
    private readonly HeadPopup<CraftsmenTimeTipsPopup> _craftsmenTimeTips;

    /// <summary>True during a job, in which no popup may be shown.</summary>
    private bool _forceToHide;

    public CraftsmenGoods()
    {
        _craftsmenSlider = AddPopup<CraftsmenSliderPopup>(GoodsDef.PopupOffset);
        _craftsmenTimeTips = AddPopup<CraftsmenTimeTipsPopup>(GoodsDef.PopupOffset, isHigh: true);
    }

    /// <summary>A craftsman who has not worked yet shows no bar.</summary>
    private bool CraftsmenTimeIsFull =>
        Entity.GetIntProperty(GoodsPropertyType.QuickManWorkTime) >= FunctionUtils.GetIntValue(FunctionIdDef.QuickCraftsMenWorkTime);

    public void CraftsmenWorkingStart()
    {
        _forceToHide = true;
        GoodsContent?.Object.FadeAway(Transform.Parent);
        GoodsContent?.SetVisible(false);
        HideUI();
    }

    /// <summary>Shows the craftsman again after a job that did not use him up.</summary>
    public async Task CraftsmenWorkingComplete()
    {
        await Wait.Milliseconds(ReturnDuration, GetDestroyCancellationToken());
        _forceToHide = false;
        GoodsContent?.SetVisible(true);
        PlayAnimation(GoodsDef.AnimationNameClick);
        await Refresh();
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State != GoodsState.Unactivated && !_forceToHide)
            await OpenTimeTipsPopup();
    }

    protected override Task UpdateView() =>
        _forceToHide || IsDisappearing
            ? Task.CompletedTask
            : OpenOrHide(!CraftsmenTimeIsFull && !_craftsmenTimeTips.IsShown, _craftsmenSlider, OpenTimeSliderPopup);

    private Task OpenTimeSliderPopup() => _craftsmenSlider.Show(popup => popup.Refresh());

    private Task OpenTimeTipsPopup()
    {
        _craftsmenSlider.Hide();
        return _craftsmenTimeTips.Show(popup => popup.Refresh());
    }
}
