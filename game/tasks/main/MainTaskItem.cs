namespace Hotfix.Game.UI.Tasks;

/// <summary>The card of an open task at the edge of the screen; opened with the task's id. Not built yet.</summary>
public sealed class MainTaskItem : UIItem
{
    public void SetShowState(bool isShown) { }
}
