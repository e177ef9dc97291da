using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The balloons of open offers. Each recycles itself when it is bought or has drifted away.</summary>
public abstract partial class BoardScene
{
    /// <summary>From the cell of the offer to its balloon, in canvas units.</summary>
    private static readonly Vector3 _balloonOffset = new(0, 350, 0);

    /// <summary>Milliseconds in which the item that brings the offer appears and shows its gains.</summary>
    private const int BalloonDelay = 1800;

    /// <summary>By goods id.</summary>
    private readonly Dictionary<int, BalloonPackage> _balloonPackages = [];

    [Event(EventIdDef.AddBalloonPackage)]
    public async Task OnAddBalloonPackage(IEvent e)
    {
        if (!e.TryGetContext(out int goodsId))
            return;
        await Delay(BalloonDelay);
        if (
            GetModule<BalloonPackageModule>().GetBallPackage(goodsId) is not { } offer
            || await CreateSubView<BalloonPackage>(FloatUIObject, goodsId) is not { } balloon
        )
            return;
        _balloonPackages[goodsId] = balloon;
        var cell = GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(offer.Location), 0));
        balloon.SetLocalPosition(FloatUIObject.ToLocal(cell) + _balloonOffset);
        await balloon.Refresh();
        ShowOutsideOfLessons(balloon);
    }

    [Event(EventIdDef.RemoveBalloonPackage)]
    public void OnRemoveBallPackage(IEvent e)
    {
        if (e.TryGetContext(out int goodsId))
            _balloonPackages.Remove(goodsId);
    }

    private void RecycleBalloonPackage()
    {
        foreach (var balloon in _balloonPackages.Values)
            balloon.Recycle();
        _balloonPackages.Clear();
    }
}
