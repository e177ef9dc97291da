using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Raises ArtworkClick with the statue's task id when the statue is tapped.</summary>
public sealed class ArtworkBehaviour : Component, IPointerClick
{
    [Field]
    private int _taskId;

    public int TaskId => _taskId;

    public void OnPointerClick(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1)
            return;
        GetComponent<Animation>()?.Play("Click");
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.ArtworkClick, _taskId);
    }
}
