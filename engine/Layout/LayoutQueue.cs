/*
 * Collects rectangles whose size needs checking and reports them in order of arrival at the next
 * step; the set keeps a waiting one from being listed twice.
 */
namespace GameEngine;

/// <summary>What has to be laid out before the next drawing.</summary>
public sealed class LayoutQueue
{
    private readonly List<RectTransform> _sizes = [];
    private readonly HashSet<RectTransform> _queued = [];

    internal void CheckSize(RectTransform rect)
    {
        if (_queued.Add(rect))
            _sizes.Add(rect);
    }

    internal void Step()
    {
        for (int i = 0; i < _sizes.Count; i++)
        {
            // Removed before the report, so a report may queue the same rectangle again; the loop
            // then reaches it in this step.
            _queued.Remove(_sizes[i]);
            _sizes[i].ReportSize();
        }
        _sizes.Clear();
    }
}
