/*
 * Owns the login service and age check of the running channel and reads their settings from a
 * packed JSON file. The constructor picks the login service, and Activate then loads the settings,
 * sets up the platform API and initializes that service. Update and Deactivate are passed on to
 * it.
 */
using System.Text.Json.Nodes;
using GameEngine;
using Tazu;

namespace Hotfix.Game.Sdk;

public sealed class SdkManager : ClientManager, ISdkManager
{
    public const string ConfigPath = "Game/sdk_config.json";

    /// <summary>
    /// Filled only in the constructor and holds at most one entry, so a lookup for another login
    /// way gives null.
    /// </summary>
    private readonly Dictionary<CLoginWay, IThirdLogin> _loginMap = [];
    private JsonNode? _sdkConfigData;
    private AntiAddiction? _antiAddiction;

    /// <summary>Only channels with a platform login get a login service; on all others players are guests.</summary>
    public SdkManager()
    {
        if (ChannelDef.ChannelNameToLoginWay(GameApp.Instance().GetGameConfig().channel) is var way and not CLoginWay.GUEST)
            _loginMap[way] = new TazuLogin();
    }

    public override async Task Activate()
    {
        // The order matters: the API is built from settings, and login.Init subscribes to the
        // callback object that the API setup precedes.
        _sdkConfigData = LoadConfig();
        TazuApi.Api = new TazuWindowsApi(
            new() { UserId = GetStringValue("desktop", "userId"), Token = GetStringValue("desktop", "token") }
        );
        TazuApi.GetCallBack(); // also creates the back key's component, which every channel needs
        _antiAddiction = new(GameApp.Instance().Services.AgeCheck, GetStringValue("antiAddiction", "clientId"));
        foreach (var login in _loginMap.Values)
            await login.Init();
    }

    public override Task Deactivate()
    {
        foreach (var login in _loginMap.Values)
            login.Deactivate();
        return Task.CompletedTask;
    }

    public IThirdLogin? GetCurrentObj(CLoginWay loginWay) => _loginMap.GetValueOrDefault(loginWay);

    /// <summary>
    /// Call this only after Activate, which creates the object.
    /// </summary>
    public IAntiAddiction GetAntiAddiction() => _antiAddiction!;

    public void Update()
    {
        foreach (var login in _loginMap.Values)
            login.Update();
    }

    public int GetIntValue(string moduleName, string keyName, int defaultValue) => GetValue(moduleName, keyName, defaultValue);

    public string GetStringValue(string moduleName, string keyName, string defaultValue = "") =>
        GetValue(moduleName, keyName, defaultValue);

    private T GetValue<T>(string moduleName, string keyName, T defaultValue)
    {
        // The default serves only when there is no config tree, as before Activate or when the
        // file holds a bare JSON null. Once a tree is loaded, a missing module or key throws
        // instead.
        if (_sdkConfigData == null)
            return defaultValue;
        if (_sdkConfigData[moduleName] is not { } module)
            throw new KeyNotFoundException($"Module name not found in sdk config: {moduleName}");
        if (module[keyName] is not { } value)
            throw new KeyNotFoundException($"Key name not found in sdk config, module: {moduleName}, key: {keyName}");
        return value.GetValue<T>();
    }

    private static JsonNode? LoadConfig()
    {
        if (!GameLoop.Current.Assets.Pack.TryRead(ConfigPath, out var bytes))
            throw new FileNotFoundException("sdk_config.json not found.");
        return bytes.IsEmpty ? throw new InvalidDataException("sdk_config data cannot be empty.") : JsonNode.Parse(bytes.Span);
    }
}
