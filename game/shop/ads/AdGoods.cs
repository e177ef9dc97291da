using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.States;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>An item that a video turns into the goods it holds. It is removed when its time is up; under fog its time does not run.</summary>
public sealed class AdGoods : GoodsView, ITimedGoods
{
    private readonly HeadPopup<AdPopup> _adPopup;
    private FetchImmediately? _dialog;

    public AdGoods() => _adPopup = AddPopup<AdPopup>(GoodsDef.CenterOffset + new Vector2(0, 50));

    private long EndTime =>
        (Entity.GetLongProperty(GoodsPropertyType.StartWorkerTime) is > 0 and var start ? start : ServerClock.Now)
        + Entity.GetIntProperty(GoodsPropertyType.WorkTime);

    public bool CompletedImmediately()
    {
        if (IsDisappearing || !Entity.Interactive() || ServerClock.Now < EndTime)
            return false;
        GetModule<AdGoodsModule>().DecAdGoodsInfo(Entity);
        GetModule<GoodsModule>().RemoveSingleGoods(Entity, isDirect: false);
        return true;
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.Interactive() && ServerClock.Now < EndTime && _dialog == null)
            _dialog = await CreateTopView<FetchImmediately>(GetDestroyCancellationToken(), Entity);
    }

    protected override Task UpdateView() => IsDisappearing ? Task.CompletedTask : OpenOrHide(Entity.Interactive(), _adPopup, UpdateAdPopup);

    private Task UpdateAdPopup() => _adPopup.Show(popup => popup.Countdown.InitTimeCountdown(EndTime, () => CountdownComplete().Forget()));

    /// <summary>A player who has opened the offer in time may still watch its video to the end.</summary>
    private async Task CountdownComplete()
    {
        if (_dialog != null)
            await _dialog.WaitForRecycle(GetDestroyCancellationToken());
        // A board scene that is still loading would miss the event of the removal.
        await Wait.Until(
            () => HotfixApp.Instance().GetGameStateManager().GetCurrentState() is BoardState { Board: not null },
            GetDestroyCancellationToken()
        );
        CompletedImmediately();
    }
}
