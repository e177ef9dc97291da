namespace Ostrel.Core.Base;

/// <summary>Long work that is polled.</summary>
public interface IAsync
{
    bool IsDone { get; }

    /// <summary>From 0 to 1.</summary>
    float Progress { get; }
}
