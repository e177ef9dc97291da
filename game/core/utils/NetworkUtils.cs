using GameEngine;

namespace Hotfix.Common.Utils;

public static class NetworkUtils
{
    /// <summary>As the login requests name it.</summary>
    public static string GetNetworkReachabilityType() => GameLoop.Current.Device.Network == NetworkState.Local ? "WiFi" : "None";
}
