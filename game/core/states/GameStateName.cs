/*
 * Keys the machine's states; SimpleState reports Undefined unless a subclass overrides it.
 */
namespace Hotfix.Engine.State;

public enum GameStateName
{
    Undefined = 0,
    LoginState = 1,
    HomeState = 2,
    SceneState = 3,
}
