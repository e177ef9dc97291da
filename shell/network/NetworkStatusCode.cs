using System.Net;

namespace Game.Network;

/// <summary>How a call ended. Any other value is the status of an HTTP reply, such as 404.</summary>
public static class NetworkStatusCode
{
    public const long RemoteCallSuccess = 0;
    public const long UndefineException = 10;
    public const long Timeout = 12;
    public const long Cancellation = 13;

    public static long CovertFromHttpResponseCode(long code) => code == (long)HttpStatusCode.OK ? RemoteCallSuccess : code;

    public static long CovertFromHttpResponseCode(HttpStatusCode code) => CovertFromHttpResponseCode((long)code);
}
