namespace Hotfix.Common.Constant;

/// <summary>Return codes of the server that have a meaning of their own.</summary>
public enum SpecialError
{
    /// <summary>Binding a social account failed.</summary>
    FBBINDERROR = 22010,
}
