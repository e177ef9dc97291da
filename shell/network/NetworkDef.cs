namespace Game.Network;

public static class NetworkDef
{
    /// <summary>The time limit of a request, in seconds.</summary>
    public const int ServiceTimeout = 30;
}
