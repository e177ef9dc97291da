namespace Platform;

/// <summary>The outcome of a video; None means that no video was available.</summary>
public enum VideoChoice
{
    Watch,
    Skip,
    None,
}
