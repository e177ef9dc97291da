namespace Ostrel.Core.Loggers;

/// <summary>Names the part of the game that a line comes from.</summary>
public readonly record struct LogTag(string Name)
{
    public override string ToString() => Name;
}
