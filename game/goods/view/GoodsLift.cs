using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Raises the picture of an item off its shadow from the moment when it is touched until it is let go.</summary>
public sealed class GoodsLift : Component, IPointerDown, IPointerUp
{
    private const float HeldScale = 1.1f,
        HeldHeight = .42f;

    /// <summary>The share of the lift that is applied at once, so that a press shows in the next frame. The rest is tweened.</summary>
    private const float FirstShare = .4f;

    private const float Seconds = .1f;

    private Transform? _picture;
    private Vector3 _ownScale;
    private float _share;
    private Tween? _change;

    public void OnPointerDown(PointerEvent e)
    {
        if (_picture == null)
        {
            _picture = Object.Find(GoodsContent.GameObjectName)?.Transform;
            _ownScale = _picture?.LocalScale ?? Vector3.One;
        }
        Show(FirstShare);
        ChangeTo(1);
    }

    public void OnPointerUp(PointerEvent e) => ChangeTo(0);

    private void ChangeTo(float share)
    {
        _change?.Kill();
        _change = Tween.Value(_share, share, Seconds, Show);
    }

    private void Show(float share)
    {
        _share = share;
        if (_picture == null)
            return;
        _picture.LocalScale = _ownScale * float.Lerp(1, HeldScale, share);
        _picture.GetComponent<Renderer>()?.Lift = HeldHeight * share;
    }
}
