/*
 * Highlights one registered interface element by copying it above the mask and keeping the copy
 * aligned with it. UpdateView makes the copy hidden, starts a timer that realigns it, and leaves a
 * delayed task to reveal it and the arrow. Subclasses decide in OnCloneShown what a tap on the
 * copy does. The element is looked up by name at each use, since it can be unregistered while the
 * overlay is open.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Guide;

/// <summary>A dimming mask over the whole screen, with a copy of one element above it and an arrow beside the copy.</summary>
public abstract class GuideElementPanel : GuidePanel
{
    /// <summary>The gap between the element and an arrow that is not diagonal to it.</summary>
    private const float ArrowGap = 15;

    [Component("SafeArea")]
    public Transform SafeArea = null!;

    [Component("SafeArea/ImageArrow")]
    public RectTransform ImageArrow = null!;

    private Transform? _cloneTargetTransform;

    private Transform? Element => GetModule<GuideModule>().GetGuideElement(GuideStepRecord.CommonParams);
    private GuideArrowPosition Direction => (GuideArrowPosition)GuideStepRecord.Direction;

    protected override Task UpdateView()
    {
        SetMaskAlpha();
        // Copies only once, however often the panel refreshes. If the element is missing or
        // inactive, only the mask shows, and a later refresh tries again.
        if (_cloneTargetTransform == null && Element is { Object.ActiveInHierarchy: true } element)
        {
            _cloneTargetTransform = CloneGuideTargetElement(element);
            SetCloneTargetPosition();
            // Only the update callback matters; looping keeps it running past the first second.
            AttachTimer(1, null, onUpdate: _ => SetCloneTargetPosition(), isLooped: true);
            // Not awaited, so opening the panel does not wait for the step's delay.
            DelaySetCloneTarget(_cloneTargetTransform.Object).Forget();
        }
        return Task.CompletedTask;
    }

    /// <summary>
    /// Called once, after the delay, when the copy is already active.
    /// </summary>
    protected abstract void OnCloneShown(SceneObject clone, SceneObject element);

    /// <summary>The copy keeps the size of the element, also of one that stretches with its parent.</summary>
    private Transform CloneGuideTargetElement(Transform element)
    {
        var clone = element.Object.Copy(SafeArea);
        clone.Active = false;
        // Puts the copy before ImageArrow among the children of SafeArea, so that it does not
        // cover the arrow.
        clone.Transform.SetAsFirstSibling();
        if (clone.Rect is { } rect && element is RectTransform original)
        {
            // With both anchors on one point, SizeDelta is the full size and no longer a
            // difference from the parent's size.
            rect.AnchorMin = rect.AnchorMax = new(.5f);
            rect.SizeDelta = original.Size;
        }
        return clone.Transform;
    }

    private async Task DelaySetCloneTarget(SceneObject clone)
    {
        // The token ends the wait when the panel is destroyed, so the lines below do not touch a
        // dead copy.
        await Wait.Milliseconds(GuideStepRecord.DelayTime, GetDestroyCancellationToken());
        clone.Active = true;
        ImageArrow.Object.Active = Direction != GuideArrowPosition.None && clone.Rect != null;
        if (Element is { } element)
            OnCloneShown(clone, element.Object);
    }

    /// <summary>Runs every frame, because an element on the board moves and scales with the camera.</summary>
    private void SetCloneTargetPosition()
    {
        // Without an element or a camera the copy stays where it was last put.
        if (Element is not { } element || element.Object.GetComponentInParent<Canvas>()?.Camera is not { } camera)
            return;
        var uiCamera = GameApp.Instance().UICamera!;
        uiCamera.ScreenToLocal(camera.WorldToScreen(element.Position), SafeArea, out var place);
        // Matches the size seen through the element's own camera: with sizes 10 for the interface
        // and 5 for the board, the copy is drawn twice as large.
        float scale = uiCamera.Size / camera.Size;
        _cloneTargetTransform!.LocalPosition = new(place, 0);
        _cloneTargetTransform.LocalScale = element.LocalScale * scale;
        if (Direction != GuideArrowPosition.None && _cloneTargetTransform is RectTransform { Rect: var rect })
            SetArrowPosition(place + rect.Center * scale, rect.Size * scale);
    }

    private void SetArrowPosition(Vector2 middle, Vector2 size)
    {
        (var side, float rotation) = Direction switch
        {
            GuideArrowPosition.Top => (new Vector2(0, 1), 180),
            GuideArrowPosition.Down => (new(0, -1), 0),
            GuideArrowPosition.Left => (new(-1, 0), 270),
            GuideArrowPosition.Right => (new(1, 0), 90),
            GuideArrowPosition.LeftTop => (new(-1, 1), -135),
            GuideArrowPosition.RightTop => (new(1, 1), 135),
            GuideArrowPosition.LeftBottom => (new(-1, -1), -45),
            GuideArrowPosition.RightBottom => (new(1, -1), 45),
            _ => throw new ArgumentOutOfRangeException(nameof(Direction), ToString()),
        };
        float gap = side.X == 0 || side.Y == 0 ? ArrowGap : 0;
        ImageArrow.LocalRotation = rotation;
        // Moves from the middle by half of both sizes plus the gap. For an element of 100 by 60
        // and an arrow of 40 by 40, Right gives (85, 0) and RightTop gives (70, 50).
        ImageArrow.LocalPosition = new(middle + side * ((size + ImageArrow.Size) / 2 + new Vector2(gap)), 0);
    }
}
