using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using XlsxConvert.Auto.Unlimited;

namespace Hotfix.Game.Objects.Goods;

/// <summary>An item that gives unlimited energy for some minutes. A label shows how many, and a tap asks whether to use it now.</summary>
public sealed class UnlimitedEnergyGoods : GoodsView
{
    /// <summary>Milliseconds until the picture has flown to the energy counter.</summary>
    private const int FlightTime = 800;

    private readonly HeadPopup<UnlimitedEnergyPopup> _popup;
    private UseUnlimitedEnergyDialog? _dialog;

    /// <summary>0 when the table has no row for the item, which then cannot be used.</summary>
    private int _minutes;

    public UnlimitedEnergyGoods() => _popup = AddPopup<UnlimitedEnergyPopup>(GoodsDef.PopupOffset, isHigh: true);

    private bool CanUse => _minutes > 0 && !IsDisappearing;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        _minutes = GameTables.Reader.TryGetRecord<Unlimited_Unlimited_Record>("Id", Entity.GoodsId, out var row) ? row.Time : 0;
        _popup.Context = _minutes;
        return true;
    }

    protected override bool OnClose()
    {
        _dialog?.Recycle();
        return base.OnClose();
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (!CanUse || _dialog != null)
            return;
        _dialog = await CreateTopView<UseUnlimitedEnergyDialog>(GetDestroyCancellationToken());
        _dialog?.SetOnOkClickListener(UseUnlimitedEnergy);
    }

    protected override Task UpdateView() => OpenUnlimitedPopup();

    private Task OpenUnlimitedPopup() => _popup.ShowIf(CanUse && Entity.Interactive());

    /// <summary>Removing the item makes this view disappear at once, so it is never used twice.</summary>
    private void UseUnlimitedEnergy()
    {
        if (!CanUse || !GetModule<SceneModule>().AddUnlimitedPowerTime(_minutes * 60, FlightTime))
            return;
        GameEvents.Dispatch(EventIdDef.RawFlyItemToUI, Entity);
        Board.RemoveSingleGoods(Entity, isDirect: false);
    }
}
