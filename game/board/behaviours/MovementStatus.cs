namespace Hotfix.Game.Behaviours;

public enum MovementStatus
{
    Idle = 0,
    Drag = 1,
}
