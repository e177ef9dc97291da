namespace Game.Network;

/// <summary>The return codes that the game handles itself. The others have a text in the error table.</summary>
public static class ServerReturnCode
{
    public const int SessionError = 23003;
}
