namespace Hotfix.Game.Modules.Login;

/// <summary>Cannot sign in yet.</summary>
public sealed class LoginModule : ModuleBase;
