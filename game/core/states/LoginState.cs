/*
 * Switches to the login layer on entry, ignoring the context; it starts no preload itself, and its
 * calculator supplies an empty list.
 */
using Hotfix.Engine.State;
using Hotfix.Game.Resource.Calculators;
using Hotfix.Game.UI.Login;

namespace Hotfix.Game.States;

public sealed class LoginState : GameStateBase
{
    public override GameStateName GetName() => GameStateName.LoginState;

    public override Task Enter(object? context) => HotfixApp.Instance().GetUIManager().ChangeLayer(typeof(LoginLayer));

    protected override IPreloadAssetCalculator GetPreloadAssetCalculator() => new PreloadAssetsCalculator();
}
