/*
 * Lets a UI view be moved to a canvas or a cache, with a bool as the result.
 */
namespace Hotfix.Engine.Views;

public interface IUIPanel : IUIView
{
    bool PlaceToCanvas();
    bool PlaceToCache();
}
