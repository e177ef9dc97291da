namespace Hotfix.Game.UI.Login;

public sealed class LoginLayer : UILayer;
