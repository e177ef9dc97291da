using System.Numerics;
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The icons of goods that fly off to another island, one after another; at most six are shown.</summary>
[Asset("Assets/Bundles/UI/UIView/Effect/Prefabs/RawFlyItemMulti.prefab")]
[UIView(UILevel.Notification)]
public sealed class RawFlyItemMulti : UIPanel
{
    public const int NoEvent = -1;
    private const float HomeSeconds = .8f;

    [Component("Image${range}", 1, 6)]
    public List<UIImage> Images = null!;

    /// <summary>
    /// Flies from a local position on the canvas to a world position and raises the event for each icon that arrives. The view is recycled
    /// after the last one.
    /// </summary>
    public async Task DoArc(List<int> goodsIds, Vector3 startPosition, Vector3 endPosition, int finishEventId)
    {
        Transform.LocalPosition = startPosition;
        var end = Transform.ToLocal(endPosition);
        var flights = new List<Tween>();
        foreach (var (image, goodsId) in Images.Zip(goodsIds))
        {
            image.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
            image.Color = Color.White;
            flights.Add(DoArcMove(image, end, finishEventId));
        }
        foreach (var flight in flights)
            await flight;
        Recycle();
    }

    protected override bool OnClose()
    {
        foreach (var image in Images)
            image.Transform.KillTweens();
        return base.OnClose();
    }

    private static Tween DoArcMove(UIImage image, Vector3 end, int finishEventId) =>
        FlyPath
            .FromBoard.Fly(image.Transform, image.Transform.LocalPosition, end, HomeSeconds)
            .OnComplete(() =>
            {
                if (finishEventId != NoEvent)
                    GameEvents.Dispatcher.DispatchEvent(finishEventId);
                image.Color = Color.White.WithAlpha(0);
            });
}
