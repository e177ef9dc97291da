/*
 * Tells which server a request goes to; services are registered under it.
 */
namespace Game.Network;

public enum ServerType
{
    Account = 0,
    Game = 1,
}
