/*
 * Lets a UI view be placed under a parent, which is required.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

public interface IUIItem : IUIView
{
    void PlaceToParent(Transform parent);
}
