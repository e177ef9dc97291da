namespace Hotfix.Common.Constant;

public enum DropProbabilityType
{
    /// <summary>Each row has its own chance, in ten thousandths.</summary>
    Absolute = 1,

    /// <summary>One row of all, by weight.</summary>
    Relative = 2,
}
