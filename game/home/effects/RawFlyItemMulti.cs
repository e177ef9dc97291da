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
        for (int i = 0; i < Math.Min(Images.Count, goodsIds.Count); i++)
        {
            Images[i].Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsIds[i]));
            ResetImage(i, isShow: true);
            flights.Add(DoArcMove(i, end, finishEventId));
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

    private void ResetImage(int index, bool isShow) => Images[index].Color = Color.White.WithAlpha(isShow ? 1 : 0);

    private Tween DoArcMove(int index, Vector3 end, int finishEventId) =>
        FlyPath
            .FromBoard.Fly(Images[index].Transform, Images[index].Transform.LocalPosition, end, HomeSeconds)
            .OnComplete(() =>
            {
                if (finishEventId != NoEvent)
                    GameEvents.Dispatcher.DispatchEvent(finishEventId);
                ResetImage(index, isShow: false);
            });
}
