using System.Numerics;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The card of a new task that flies to the others; opened with the task's id. Not built yet.</summary>
public sealed class TaskItem : UIItem
{
    public void SetTextName(bool isShown) { }

    public void PlayMoving(Vector3 target, float duration) { }
}
