namespace Ostrel.Core.Base;

/// <summary>A long operation that the caller polls.</summary>
public interface IAsync
{
    bool IsDone { get; }

    /// <summary>From 0 to 1.</summary>
    float Progress { get; }
}
