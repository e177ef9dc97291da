namespace Hotfix.Common.Constant;

/// <summary>The kind of value that fills the placeholder in a talk's text.</summary>
public enum GuideTalkParamDef
{
    Goods = 1,
}
