namespace GameEngine;

/// <summary>The size requirements of an object on one axis.</summary>
public readonly record struct LayoutNeeds(float Min, float Preferred, float Flexible)
{
    public static readonly LayoutNeeds None = new(-1, -1, -1);

    /// <summary>Combines the requirements of an object's components by taking the largest of each.</summary>
    public static LayoutNeeds Of(RectTransform rect, int axis)
    {
        var (min, preferred, flexible) = None;
        var components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].IsLive)
                continue;
            min = Math.Max(min, axis == 0 ? element.MinWidth : element.MinHeight);
            preferred = Math.Max(preferred, axis == 0 ? element.PreferredWidth : element.PreferredHeight);
            flexible = Math.Max(flexible, axis == 0 ? element.FlexibleWidth : element.FlexibleHeight);
        }
        return new(min, Math.Max(min, preferred), flexible);
    }
}
