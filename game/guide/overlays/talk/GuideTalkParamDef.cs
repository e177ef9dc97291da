namespace Hotfix.Common.Constant;

/// <summary>What fills the gap in a talk's text.</summary>
public enum GuideTalkParamDef
{
    Goods = 1,
}
