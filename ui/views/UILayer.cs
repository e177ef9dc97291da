namespace Hotfix.Engine.Views;

public abstract class UILayer : UIPanel;
