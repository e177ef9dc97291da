using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Raises the picture of an item from the moment when it is touched until it is let go.</summary>
public sealed class GoodsLift : Component, IPointerDown, IPointerUp
{
    /// <summary>It is seen in the very next frame, then it goes on softly.</summary>
    private const float FirstScale = 1.04f,
        HeldScale = 1.1f;

    private const float Seconds = .1f;

    private Transform? _picture;
    private Vector3 _ownScale;
    private Tween? _change;

    public void OnPointerDown(PointerEvent e)
    {
        if (_picture == null)
        {
            _picture = Object.Find(GoodsContent.GameObjectName)?.Transform;
            _ownScale = _picture?.LocalScale ?? Vector3.One;
        }
        _picture?.LocalScale = _ownScale * FirstScale;
        ChangeTo(HeldScale);
    }

    public void OnPointerUp(PointerEvent e) => ChangeTo(1);

    private void ChangeTo(float scale)
    {
        _change?.Kill();
        if (_picture != null)
            _change = _picture.TweenLocalScale(_ownScale * scale, Seconds);
    }
}
