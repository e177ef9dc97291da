namespace Hotfix.Game.UI.Home;

public sealed class HomeLayer : UILayer;
