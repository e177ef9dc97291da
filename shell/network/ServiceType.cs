/*
 * Tells the transport of a service; SendHttpRequest looks up HttpPost only.
 */
namespace Game.Network;

public enum ServiceType
{
    Undefined = 0,
    HttpPost = 1,
    Tcp = 2,
}
