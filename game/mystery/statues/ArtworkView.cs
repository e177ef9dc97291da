/*
 * Shows one statue and switches it between asleep and awake. Enable creates the task badge on its
 * first call, places it at the statue, plays the wake animation if the effect was off, and turns
 * taps on. Disable turns off taps, effect and badge but keeps the badge for the next Enable, while
 * OnClose gives it back.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>A statue of Murmur Isle. It sleeps in shadow; once enabled it shimmers, takes taps and carries the badge of its theme tasks.</summary>
public sealed class ArtworkView : GameObjectView
{
    private const float WakeSeconds = .9f;
    private static readonly Vector2 _offset = new(100, 50);

    [Component("ImageArt")]
    public PolygonCollider Collider = null!;

    [Component("ImageArt")]
    public EventPassOn EventPassOn = null!;

    [Component("ImageArt")]
    public ArtworkBehaviour Behaviour = null!;

    [Component("ImageArt")]
    public SpriteRenderer Picture = null!;

    [GameObject("Effect")]
    public SceneObject Effect = null!;

    private Task<TaskPopup?>? _creation;
    private TaskPopup? _taskPopup;

    public async Task Enable()
    {
        var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object);
        // The running creation is stored, so a second Enable that comes before it ends awaits the
        // same badge instead of making another.
        _taskPopup = await (_creation ??= CreateSubView<TaskPopup>(canvas, Behaviour.TaskId));
        _taskPopup?.SetPanelPosition(Transform.Position, _offset);
        // The effect doubles as the awake flag, so it must be read before SetEnabled turns it on.
        if (!Effect.Active)
            Wake();
        SetEnabled(true);
    }

    public void Disable() => SetEnabled(false);

    protected override bool OnClose()
    {
        _taskPopup?.Recycle();
        (_taskPopup, _creation) = (null, null);
        return base.OnClose();
    }

    private void Wake()
    {
        Picture.TweenColor(Color.White, WakeSeconds);
        Picture.GetComponent<Animation>()?.Play("Wake");
    }

    private void SetEnabled(bool isEnabled)
    {
        Collider.Enabled = EventPassOn.Enable = Effect.Active = isEnabled;
        _taskPopup?.SetVisible(isEnabled);
    }
}
