using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>The base of views on the board, such as items and effects.</summary>
public abstract class GameObjectView : ObjectView, IGameObjectView
{
    public virtual void PlaceToParent(Transform? parent, bool worldPositionStays)
    {
        if (Transform != null)
            Transform.SetParent(parent, worldPositionStays);
    }
}
