/*
 * Extends a view with its scene attribute, which may be null.
 */
namespace Hotfix.Engine.Views;

public interface ISceneView : IView
{
    SceneAttribute? GetSceneAttribute();
}
