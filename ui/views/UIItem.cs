using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>A part of a panel, such as a row of a list or an icon.</summary>
[ViewLevel(ViewLevel.SubView)]
public abstract class UIItem : UIView, IUIItem
{
    public virtual void PlaceToParent(Transform parent)
    {
        if (Transform != null && Transform.Parent != parent)
            SetParent(parent);
    }
}
