using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>Reports size changes of its object's rectangle. A list adds it to its viewport.</summary>
public sealed class RectTransformSizeChangeNotify : Component, IRectResized
{
    public event Action? OnSizeChanged;

    public void OnRectResized() => OnSizeChanged?.Invoke();
}
