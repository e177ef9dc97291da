using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace GameEngine;

/// <summary>Information about the machine that the game runs on.</summary>
public sealed class Device(string userFolder)
{
    public const string Platform = "desktop";

    private readonly string _idFile = Path.Combine(userFolder, "device.id");

    /// <summary>
    /// A random id created at the first start. It is a guest's only credential, so it never changes and must not be logged.
    /// </summary>
    public string Id
    {
        get
        {
            if (field is not null)
                return field;
            if (File.Exists(_idFile) && SafeFile.WhenFree(() => File.ReadAllText(_idFile)).Trim() is { Length: > 0 } stored)
                return field = stored;
            string id = Guid.NewGuid().ToString("N");
            SafeFile.Write(_idFile, Encoding.ASCII.GetBytes(id));
            return field = id;
        }
    }

    /// <summary>A hash that identifies the device to outside services without revealing <see cref="Id"/>.</summary>
    public string HashedId => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Id)));

    public string Model => $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";

    /// <summary>
    /// The user's language without its country, such as "en" or "pt". Chinese is "zh-Hans", "zh-Hant" or, with an unknown script, "zh".
    /// </summary>
    public string Language
    {
        get
        {
            var culture = CultureInfo.CurrentUICulture;
            while (!culture.IsNeutralCulture && culture.Parent.Name.Length > 0)
                culture = culture.Parent;
            return culture.Name;
        }
    }

    /// <summary>Whether any network interface is up. Internet access is not checked.</summary>
    public NetworkState Network => NetworkInterface.GetIsNetworkAvailable() ? NetworkState.Local : NetworkState.None;
}
