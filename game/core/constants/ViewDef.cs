namespace Hotfix.Common.Constant;

public static class ViewDef
{
    /// <summary>How the rows of a drop are drawn.</summary>
    public enum DropProbabilityType
    {
        /// <summary>Each row has its own chance, in ten thousandths.</summary>
        Absolute = 1,

        /// <summary>Each draw picks one row by weight.</summary>
        Relative = 2,
    }
}
