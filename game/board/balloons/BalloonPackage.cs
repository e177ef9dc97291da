using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// A balloon that carries an offer slowly off the island. A tap stops it and asks whether to buy. Open it with the goods id, place it, and
/// refresh it to set it drifting.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/BalloonPackage.prefab", loadSync: true)]
public sealed class BalloonPackage : UIObject
{
    /// <summary>Canvas units per second.</summary>
    private const float MoveSpeed = 20;
    private const float IconFlightSeconds = .7f;

    // Where the drift ends: below the map, and to the right by at least one step and at most so far beyond its edge.
    private const int EndY = -2300,
        LeastStep = 200,
        BeyondEdge = 2000;

    [Component("Content/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [Component("/")]
    public UIObjectMovement Movement = null!;

    private readonly BalloonPackageModule _balloonPackageModule = GetModule<BalloonPackageModule>();
    private int _ballId;
    private Vector3 _endPosition;
    private Tween? _sequence;

    /// <summary>True from the tap until the dialog is answered.</summary>
    private bool _isAsking;

    public void OnPause() => _sequence?.Kill();

    /// <summary>Picks a new end point and drifts there.</summary>
    public void ExecuteAnimation()
    {
        if (Transform.Parent is not RectTransform parent)
            return;
        float x = Transform.LocalPosition.X,
            width = parent.Size.X;
        int minX = (int)(x > width / 4 ? x + LeastStep : width / 4);
        _endPosition = new(RandomUtils.Range(minX, Math.Max(minX, (int)(width / 2) + BeyondEdge)), EndY, 0);
        Drift();
    }

    [ComponentEvent("Content", ViewEventType.ButtonClick)]
    public async Task OnBtnClick()
    {
        if (_isAsking || !_balloonPackageModule.IsCheckBuy(_ballId))
            return;
        _isAsking = true;
        OnPause();
        if (await CreateTopView<BalloonPackageDialog>(GetDestroyCancellationToken(), _ballId) is { } dialog)
            dialog.SetMakeSureAndCancelCallBack(OnCancelCallBack, OnMakeSureCallBack);
        else
            OnCancelCallBack();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not int goodsId)
            return Task.FromResult(false);
        _ballId = goodsId;
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
        Movement.AddBeginDragEvent(OnPause);
        Movement.AddEndDragEvent(ExecuteAnimation);
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        ExecuteAnimation();
        return base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        OnPause();
        return base.OnClose();
    }

    /// <summary>A balloon that is hidden during a lesson waits, so that its offer does not drift away unseen.</summary>
    protected override bool DoHide()
    {
        bool isHidden = base.DoHide();
        if (_balloonPackageModule.IsCheckBuy(_ballId))
            OnPause();
        return isHidden;
    }

    protected override bool DoShow()
    {
        if (_balloonPackageModule.IsCheckBuy(_ballId) && !_isAsking)
            Drift();
        return base.DoShow();
    }

    private void Drift()
    {
        OnPause();
        _sequence = Transform
            .TweenLocalPosition(_endPosition, Vector3.Distance(Transform.LocalPosition, _endPosition) / MoveSpeed)
            .Eased(Ease.Line)
            .OnComplete(OnDoMoveComplete);
    }

    private void OnDoMoveComplete()
    {
        _balloonPackageModule.RemoveScenePackage(_ballId);
        Recycle();
    }

    private void OnCancelCallBack()
    {
        _isAsking = false;
        if (Object != null)
            Drift();
    }

    /// <summary>Returns false when nothing was bought, which keeps the dialog open.</summary>
    private async Task<bool> OnMakeSureCallBack(int ballId)
    {
        if (Object == null)
            return false;
        var price = BalloonPackageModule.GetPrice(ballId);
        if (!price.IsAffordable)
        {
            await price.OfferMore(GetDestroyCancellationToken());
            return false;
        }
        var below = GoodsLayer.ToLocal(Transform.Position);
        bool hasRoom = GetModule<GoodsModule>().FindNearBySpace(new Vector2(below.X, below.Y), out var location);
        if (!_balloonPackageModule.BuyPackage(ballId, location, isCreateBubble: !hasRoom))
            return false;
        _balloonPackageModule.RemoveScenePackage(ballId);
        if (hasRoom)
            PlayBuySuccessAnimation(location);
        else
            FadeOutAndRecycle();
        return true;
    }

    private void PlayBuySuccessAnimation(Cell location)
    {
        Movement.Enabled = false;
        var target = ImageIcon.Transform.Parent!.ToLocal(GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(location), 0)));
        _sequence = ImageIcon.Transform.TweenLocalPosition(target, IconFlightSeconds).OnComplete(FadeOutAndRecycle);
    }
}
