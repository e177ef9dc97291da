using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A button's press feedback: it plays the clip "Click" and, if the sprite has a pressed variant ("button-green-pressed"),
/// shows that variant and moves the button's content down.
/// </summary>
internal sealed class PressedLook(SceneObject button)
{
    private static readonly Pose _lower = new(Matrix3x2.CreateTranslation(0, -5), Tint.None);

    private readonly Image? _picture = button.GetComponent<Image>();
    private bool _isShown;

    public void Show()
    {
        if (button.GetComponent<Animation>() is { } animation && animation.Find("Click") is not null)
        {
            animation.Stop();
            animation.Play("Click");
        }
        if (_isShown || _picture?.Sprite is not { } sprite)
            return;
        string pressed = sprite.Path.Replace(".png", "-pressed.png");
        if (!GameLoop.Current.Assets.Contains(pressed))
            return;
        _picture.OverrideSprite = GameLoop.Current.Assets.Sprite(pressed);
        Lay(_lower);
    }

    public void Hide()
    {
        if (!_isShown)
            return;
        _picture!.OverrideSprite = null;
        Lay(null);
    }

    private void Lay(Pose? pose)
    {
        _isShown = pose is not null;
        Pose? before = _isShown ? null : _lower;
        for (int i = 0; i < button.Transform.ChildCount; i++)
            if (button.Transform.GetChild(i) is var child && child.Pose == before) // what a clip holds stays
                child.Pose = pose;
    }
}
