/*
 * Turns the current clip's time into poses on the object, its optional body child and the motion's
 * parts. Starting a clip runs ClearPoses, then FindParts, then Show. That order matters:
 * ClearPoses matches the recorded parts to the old clip by index, and FindParts must record the
 * active flags after they are restored. Show then runs again at each step.
 */
using System.Numerics;

namespace GameEngine;

public abstract partial class ClipPlayer
{
    private const float FadeSeconds = .3f;
    private Transform? _bodyPlace;
    private (SceneObject? Object, bool WasActive)[] _parts = [];
    private KeyPose _shown = KeyPose.Rest,
        _fadesFrom;
    /// <summary>
    /// Negative infinity makes the faded fraction infinite, so no mixing happens. With a fade begun
    /// at 10, time 10.15 gives 0.5.
    /// </summary>
    private double _fadeStart = double.NegativeInfinity;

    private void Show(Clip clip)
    {
        float time = clip.Time;
        _shown = clip.Motion.Poses.At(time);
        float faded = (float)(GameLoop.Current.Clock.Time - _fadeStart) / FadeSeconds;
        if (faded < 1)
            _shown = KeyPose.Mix(_fadesFrom, _shown, Ease.Soft.At(faded));
        if (_bodyPlace == null)
            ApplyPose(_shown, Transform, _pivot);
        else
        {
            // The body takes the movement without the tint, and the object itself takes only the
            // tint, so the rest of it stays in place.
            ApplyPose(_shown with { Tint = Tint.None }, _bodyPlace, _pivot);
            ApplyPose(KeyPose.Rest with { Tint = _shown.Tint }, Transform, null);
        }
        for (int i = 0; i < _parts.Length; i++)
            if (_parts[i].Object is { IsDestroyed: false } part)
                ShowPart(part, clip.Motion.Parts[i], time);
    }

    private void ShowPart(SceneObject part, Motion.Part motion, float time)
    {
        if (motion.Poses is { } poses)
            ApplyPose(poses.At(time), part.Transform, null);
        // The last due mark in the list wins; before the first one the part keeps its active
        // state.
        foreach (var mark in motion.Shown)
            if (mark.Time <= time)
                part.Active = mark.Value;
    }

    private static void ApplyPose(in KeyPose pose, Transform place, Vector2? pivot)
    {
        float unit = place is RectTransform ? 1 : 1 / ScreenSize.UnitsPerWorldUnit;
        // A rest pose becomes null, which leaves the place without any pose.
        Pose? laid = pose == KeyPose.Rest ? null : new(pose.About(PivotOf(place, pivot), unit), pose.Tint);
        if (place.Pose != laid)
            place.Pose = laid;
    }

    private static Vector2 PivotOf(Transform place, Vector2? pivot)
    {
        // A rectangle from 10, 20 with size 100, 40 and no pivot gives its middle, 60, 40.
        if (place is RectTransform { Rect: var area })
            return area.Min + area.Size * (pivot ?? new(.5f));
        if (pivot is { } part && place.GetComponent<Renderer>() is { LocalBounds: var bounds })
            return bounds.Min + bounds.Size * part;
        return place.GetComponent<SpriteRenderer>()?.Shift ?? Vector2.Zero;
    }

    private void FindParts(Motion motion)
    {
        _bodyPlace = _body is null ? null : Object.Find(_body)?.Transform;
        if (_parts.Length != motion.Parts.Length)
            _parts = new (SceneObject?, bool)[motion.Parts.Length];
        for (int i = 0; i < _parts.Length; i++)
        {
            var part = Object.Find(motion.Parts[i].Path);
            // The active flag is kept so that ClearPoses can undo what the clip shows or hides.
            _parts[i] = (part, part is { Active: true });
        }
    }

    /// <summary>Removes the current clip's poses and restores the children that it showed or hid.</summary>
    private void ClearPoses()
    {
        if (_current is null)
            return;
        _current.Stop();
        Transform.Pose = null;
        _bodyPlace?.Pose = null;
        for (int i = 0; i < _parts.Length; i++)
            if (_parts[i].Object is { IsDestroyed: false } part)
            {
                part.Transform.Pose = null;
                if (_current.Motion.Parts[i].Shown.Length > 0)
                    part.Active = _parts[i].WasActive;
            }
        _shown = KeyPose.Rest;
    }
}
