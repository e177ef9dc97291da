/*
 * Lets an object view be moved under another parent or, with null, under none.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

public interface IGameObjectView : IObjectView
{
    void PlaceToParent(Transform? parent, bool worldPositionStays);
}
