namespace Game.Network;

/// <summary>The return codes that the game itself knows; the others have a text in the table of errors.</summary>
public static class ServerReturnCode
{
    public const int SessionError = 23003;
}
