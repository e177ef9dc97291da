namespace Platform;

/// <summary>The numbers are those of the platform's other results.</summary>
public enum RatingResult
{
    Done = 30,
    Cancelled = 31,
}
