namespace LocalServer;

/// <summary>Ends a command that the server does not carry out.</summary>
internal sealed class RefusedException(ReturnCode code) : Exception($"Refused: {code}")
{
    public ReturnCode Code { get; } = code;
}
