/*
 * Collects rectangles whose layout or size needs attention and works them off in rounds until none
 * remain or the round limit is reached. A round first runs a pass for each queued rectangle that
 * is still dirty, then calls ReportSize on those queued by CheckSize. A pass handles the width
 * completely before the height; on each axis it measures from the innermost groups outwards, fits
 * the top rectangle and places from the top down. Flags and pass numbers in each rectangle's
 * Layout prevent duplicate work.
 */
namespace GameEngine;

/// <summary>The rectangles that need a layout pass before the next drawing.</summary>
public sealed class LayoutQueue
{
    /// <summary>Limits the passes per frame, so that layouts that keep invalidating each other cannot hang the game.</summary>
    private const int MaxRounds = 20;

    private List<RectTransform> _dirty = [],
        _running = [],
        _sizes = [],
        _reporting = [];
    private int _pass,
        _lastPass;

    /// <summary>Queues a pass for the rectangle and its parent, because its requirements or children have changed.</summary>
    public void MarkDirty(RectTransform rect)
    {
        if (rect.Parent is RectTransform { Layout.HasLayout: true } parent)
            Add(parent); // the parent first, so that one pass covers both
        if (rect.Layout.HasLayout)
            Add(rect);
    }

    /// <summary>Lays out a rectangle and its descendants immediately.</summary>
    public void LayOut(RectTransform rect) => LayOut(rect, isDone: false);

    /// <summary>Runs all queued passes now instead of at the end of the frame.</summary>
    public void LayOutAll()
    {
        // Whatever is still queued after the last round stays in the lists for the next call.
        for (int round = 0; round < MaxRounds && _dirty.Count + _sizes.Count > 0; round++)
        {
            LayOutDirty();
            ReportSizes();
        }
    }

    internal void Step() => LayOutAll();

    internal void ChildResized(RectTransform parent) => Add(parent);

    internal void CheckSize(RectTransform rect)
    {
        if (rect.Layout.IsSizeQueued)
            return;
        rect.Layout.IsSizeQueued = true;
        _sizes.Add(rect);
    }

    internal static bool Fits(RectTransform rect, int axis)
    {
        if (!rect.Layout.HasLayout)
            return false;
        var components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IFitter fitter && components[i].IsLive && fitter.Fits(axis))
                return true;
        return false;
    }

    private void Add(RectTransform rect)
    {
        // A rectangle that the running pass has already visited is not queued again, so the pass's
        // own size changes do not trigger another one. Outside a pass, _pass is 0.
        bool isUnderWay = _pass != 0 && rect.Layout.Pass == _pass;
        if (rect.Layout.IsDirty || isUnderWay)
            return;
        rect.Layout.IsDirty = true;
        _dirty.Add(rect);
    }

    private void LayOutDirty()
    {
        (_dirty, _running) = (_running, _dirty);
        // The lists were swapped, so rectangles queued during this loop wait in _dirty for the
        // next round. An earlier pass that covered a nested rectangle has cleared its flag, and it
        // is skipped here.
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].Layout.IsDirty)
                Arrange(_running[i]);
        _running.Clear();
    }

    private void ReportSizes()
    {
        (_sizes, _reporting) = (_reporting, _sizes);
        for (int i = 0; i < _reporting.Count; i++)
        {
            // Cleared before the report, so that CheckSize can queue the rectangle again while it
            // runs.
            _reporting[i].Layout.IsSizeQueued = false;
            _reporting[i].ReportSize();
        }
        _reporting.Clear();
    }

    private void LayOut(Transform at, bool isDone)
    {
        if (!at.Object.ActiveInHierarchy)
            return;
        bool hasLayout = at is RectTransform { Layout.HasLayout: true };
        if (hasLayout && !isDone)
            Arrange((RectTransform)at);
        // A pass on this rectangle already covered its direct children that have a layout. Below a
        // rectangle without one, the next layout starts its own pass.
        for (int i = 0; i < at.ChildCount; i++)
            LayOut(at.GetChild(i), isDone: hasLayout);
    }

    /// <summary>Runs one pass over an object and the layouts nested directly in it.</summary>
    private void Arrange(RectTransform top)
    {
        // LayOut may be called while a pass runs; the outer number is restored afterwards so that
        // Add still recognises that pass's rectangles.
        int outer = _pass;
        _pass = ++_lastPass;
        for (int axis = 0; axis < 2; axis++)
        {
            Measure(top, axis);
            Fit(top, axis);
            Place(top, axis);
        }
        _pass = outer;
    }

    private void Measure(RectTransform at, int axis)
    {
        at.Layout.IsDirty = false;
        at.Layout.Pass = _pass;
        // Children come first, because a group computes its needs from theirs.
        for (int i = 0; i < at.ChildCount; i++)
            if (IsLaidOut(at.GetChild(i), out var child))
                Measure(child, axis);
        if (GroupOf(at) is { } group)
            Guard.Run((group, axis), static step => step.group.Measure(step.axis));
    }

    private void Place(RectTransform at, int axis)
    {
        // Children take their fitted size before the group places them; the group may then assign
        // another.
        for (int i = 0; i < at.ChildCount; i++)
            if (IsLaidOut(at.GetChild(i), out var child))
                Fit(child, axis);
        if (GroupOf(at) is { } group)
        {
            Guard.Run((group, axis), static step => step.group.Place(step.axis));
            // Lets OnRectResized ignore the size that was just laid out.
            group.RememberSize();
        }
        // Nested groups are placed last, when their own size on this axis is final.
        for (int i = 0; i < at.ChildCount; i++)
            if (IsLaidOut(at.GetChild(i), out var child))
                Place(child, axis);
    }

    private static void Fit(RectTransform rect, int axis)
    {
        if (!Fits(rect, axis) || LayoutNeeds.Of(rect, axis).Preferred is not (>= 0 and var preferred))
            return;
        // The part of the size that comes from the anchors. A size of 280 with a SizeDelta of -20
        // gives 300, so a preferred 200 becomes 300.
        float stretchedTo = rect.Size[axis] - rect.SizeDelta[axis];
        rect.SetSize(axis, Math.Max(preferred, stretchedTo));
    }

    private static bool IsLaidOut(Transform child, out RectTransform rect)
    {
        rect = (child as RectTransform)!;
        return rect is { Layout.HasLayout: true, Object.ActiveInHierarchy: true };
    }

    private static LayoutGroup? GroupOf(RectTransform rect)
    {
        var components = rect.Object.Components;
        for (int i = components.Count - 1; i >= 0; i--)
            if (components[i] is LayoutGroup { IsLive: true } group)
                return group;
        return null;
    }
}
