using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>Marks an item for which a video may be watched. Refresh it with an <see cref="AdPopupV1Context"/> whenever its wait begins anew.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/AdPopupV1.prefab")]
public sealed class AdPopupV1 : UIObject
{
    [SubView("ImageAdvertising")]
    public AdvertisingMark Advertising = null!;

    private AdPopupV1Context? _wait;
    private GameTimer? _timer;

    protected override Task<bool> OnRefresh(object? context = null)
    {
        _wait = context as AdPopupV1Context;
        _timer?.Cancel();
        _timer = AttachTimer(1, OnTick, isLooped: true);
        OnTick();
        return base.OnRefresh(context);
    }

    private void OnTick()
    {
        long left = (_wait?.EndTime ?? 0) - ServerClock.Now;
        Advertising.UpdateView(left, _wait?.AdType ?? default);
        if (left < 1)
            _timer?.Cancel();
    }
}
