namespace Hotfix.Engine.Views;

public abstract class UIPanel : View;
