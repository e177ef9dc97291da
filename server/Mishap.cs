using Google.Protobuf;

namespace LocalServer;

/// <summary>A deliberate failure of one answer, for testing how the game copes.</summary>
public sealed record Mishap
{
    /// <summary>Holds the answer back, once the command is done. <see cref="Timeout.InfiniteTimeSpan"/>: there is no answer.</summary>
    public TimeSpan Delay { get; init; }

    /// <summary>Refuses the command with this return code.</summary>
    public int Code { get; init; }

    /// <summary>Sent in place of the real reply; the command is not carried out.</summary>
    public IMessage? Reply { get; init; }

    /// <summary>Sent in place of the whole answer, once the command is done.</summary>
    public byte[]? Body { get; init; }
}
