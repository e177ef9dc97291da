namespace Hotfix.Common.Constant;

public enum ActivityStateType
{
    Waiting = 0,
    Open = 1,
    Over = 2,
}
