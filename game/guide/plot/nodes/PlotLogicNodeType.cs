namespace Hotfix.Common.Constant;

/// <summary>The kinds of story node that arrange others.</summary>
public enum PlotLogicNodeType
{
    Sequence = 0,
    Parallels = 4,
}
