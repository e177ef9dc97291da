using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Something on the board.</summary>
public abstract class GameObjectView : ObjectView
{
    public virtual void PlaceToParent(Transform? parent, bool worldPositionStays)
    {
        if (Transform != null)
            Transform.SetParent(parent, worldPositionStays);
    }
}
