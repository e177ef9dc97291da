using GameEngine;
using Ostrel.Core.Loggers;

namespace Ostrel.UI.Layout.Optimized;

/// <summary>Sits on a scroll view and scrolls its list, a step in each frame, until an item is in view.</summary>
public class UIOptimizedLayoutGroupScrollController : Component, IUpdated
{
    /// <summary>Units in a frame.</summary>
    public const float ScrollStep = 100;

    private UIOptimizedHorizontalOrVerticalLayoutGroup? _layoutGroup;
    private ScrollRect _scrollRect = null!;
    private int _indexToScroll = -1;

    /// <summary>Units in a frame; above 0 towards the tail.</summary>
    private float _step;

    public void ScrollToItem(int index, float step = ScrollStep)
    {
        if (_layoutGroup?.GetItemIndexesInViewport() is not [var first, ..] live)
            return;
        _indexToScroll = index < _layoutGroup.ItemCount ? index : -1;
        _step =
            index <= first ? -step
            : index >= live[^1] ? step
            : 0;
    }

    public void Update()
    {
        if (_indexToScroll < 0 || _step == 0)
            return;
        if (_layoutGroup!.IsItemInViewport(_indexToScroll) == 1)
        {
            _indexToScroll = -1;
            return;
        }
        // The list grows while it scrolls, so the same step is another part of its length in each frame.
        int axis = _layoutGroup.IsVertical ? 1 : 0;
        float way = _scrollRect.Content!.Size[axis] - _scrollRect.Viewport!.Size[axis];
        if (way <= 0)
            return;
        var position = _scrollRect.NormalizedPosition;
        position[axis] = Math.Clamp(position[axis] + (_layoutGroup.IsVertical ? -_step : _step) / way, 0, 1);
        _scrollRect.NormalizedPosition = position;
    }

    protected override void OnAwake()
    {
        _scrollRect = GetComponent<ScrollRect>()!;
        _layoutGroup = Object.GetComponentInChildren<UIOptimizedHorizontalOrVerticalLayoutGroup>();
        if (_layoutGroup == null)
            Logger.Error("Layout group is missing.");
    }
}
