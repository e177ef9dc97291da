using System.Net;

namespace Game.Network;

/// <summary>How a call ended. The HTTP service reports 0, 10, 12, 13 or the status of a failed reply, such as 404.</summary>
public static class NetworkStatusCode
{
    public const long RemoteCallSuccess = 0;
    public const long TransportSuccess = 1;
    public const long UndefineException = 10;
    public const long RepeatCommand = 11;
    public const long Timeout = 12;
    public const long Cancellation = 13;
    public const long InvalidArguments = 14;
    public const long CannotRemoteCall = 15;
    public const long EngineWebRequestException = 16;
    public const long NotConnected = 17;
    public const long NoResponseStream = 18;

    public static long CovertFromHttpResponseCode(long code) => code == (long)HttpStatusCode.OK ? RemoteCallSuccess : code;

    public static long CovertFromHttpResponseCode(HttpStatusCode code) => CovertFromHttpResponseCode((long)code);
}
