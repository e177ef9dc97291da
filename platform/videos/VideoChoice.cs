namespace Platform;

/// <summary>None is as if there were no video to show.</summary>
public enum VideoChoice
{
    Watch,
    Skip,
    None,
}
