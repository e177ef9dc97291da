using System.Globalization;
using GameEngine;

namespace Hotfix.Common.Utils;

public static class NetworkUtils
{
    /// <summary>Returns the network type as the login requests name it.</summary>
    public static string GetNetworkReachabilityType() =>
        GameLoop.Current.Device.Network switch
        {
            NetworkState.Local => "WiFi",
            NetworkState.Carrier => "CarrierDataNetwork",
            _ => "None",
        };

    /// <summary>Splits an address like "example.org:8080".</summary>
    public static (string Host, int Port) SplitSocketAddress(string address) =>
        address.Split(':') is [var host, var port, ..]
            ? (host, int.Parse(port, CultureInfo.InvariantCulture))
            : throw new FormatException($"\"{address}\" has no port.");
}
