namespace Hotfix.Game.Modules;

public enum OrderState
{
    UnKnow = 0,
    NoStart = 1,
    Making = 2,
    Complete = 3,
}
