using GameEngine;
using Ostrel.Core.Loggers;

namespace Ostrel.UI.Layout.Optimized;

/// <summary>Scrolls the list of its scroll view by one step per frame until a given item is in view.</summary>
public class UIOptimizedLayoutGroupScrollController : Component, IUpdated
{
    /// <summary>The scroll speed in units per frame.</summary>
    public const float ScrollStep = 100;

    private UIOptimizedHorizontalOrVerticalLayoutGroup? _layoutGroup;
    private ScrollRect _scrollRect = null!;
    private int _indexToScroll = -1;

    /// <summary>The current step in units per frame; positive is towards the tail.</summary>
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
        // The list grows while it scrolls, so the step is converted to a normalized distance anew in each frame.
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
