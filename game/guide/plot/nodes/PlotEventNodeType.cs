namespace Hotfix.Common.Constant;

/// <summary>The kinds of story node that show something.</summary>
public enum PlotEventNodeType
{
    Chat = 1,
    CharacterEnter = 2,
    StageClear = 3,
}
