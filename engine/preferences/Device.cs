using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace GameEngine;

/// <summary>What the game may know about the machine that it runs on.</summary>
public sealed class Device(string userFolder)
{
    public const string Platform = "desktop";

    private readonly string _idFile = Path.Combine(userFolder, "device.id");

    /// <summary>A random text made at the first start. It is the whole login of a guest, so it never changes and belongs in no log.</summary>
    public string Id
    {
        get
        {
            if (field is not null)
                return field;
            if (File.Exists(_idFile) && File.ReadAllText(_idFile).Trim() is { Length: > 0 } stored)
                return field = stored;
            string id = Guid.NewGuid().ToString("N");
            SafeFile.Write(_idFile, Encoding.ASCII.GetBytes(id));
            return field = id;
        }
    }

    /// <summary>Tells devices apart for outside services, without giving <see cref="Id"/> away.</summary>
    public string Mark => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Id)));

    public string Model => $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";

    /// <summary>The user's language without its country: "en", "pt", "ja"; Chinese is "zh-Hans", "zh-Hant" or, when nothing tells which, "zh".</summary>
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

    /// <summary>A desktop has a local network or none; what lies behind it is not asked.</summary>
    public NetworkState Network => NetworkInterface.GetIsNetworkAvailable() ? NetworkState.Local : NetworkState.None;
}
