namespace Hotfix.Engine.Views;

public abstract class SceneView : View;
