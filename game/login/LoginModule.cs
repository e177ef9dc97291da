using Clientproto;
using Hotfix.Game.Sdk;

namespace Hotfix.Game.Modules.Login;

/// <summary>
/// The servers' side of a login: finds the game server, signs in there as a guest or with an account of another service, and tells the game
/// who plays. The login screen decides what happens when.
/// </summary>
public sealed partial class LoginModule : ModuleBase
{
    private static readonly NetworkOptions _toAccountServer = new(ServerType.Account, ShowWaiting: true);

    private readonly uint _groupId = GroupIdUtils.GetGroupId();
    private EventLogModule _eventLogModule = null!;
    private string _channel = "";

    private static string Version => GameApp.Instance().AssetsVersion;
    private static INetworkManager Network => HotfixApp.Instance().GetNetworkManager();

    /// <summary>Asks where the game server is; from now on the game's requests go there.</summary>
    public async Task<Response> PlatformGetGameServer()
    {
        var response = await SendHttpRequest<C2S_GetFrontendAddress, S2C_GetFrontendAddress>(
            ID.GetFrondendAddress,
            new() { Channel = _channel, Version = Version },
            _toAccountServer
        );
        if (response.Data is not S2C_GetFrontendAddress found)
            return response;
        if (!Uri.TryCreate(found.Address, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Logger.Error(LogTagDef.Game, "\"{0}\" is no address of a game server", found.Address);
            return Response.From(false, true, null, 0, "");
        }
        Network.AddHttpPostService(found.Address + "/command", ServiceType.HttpPost, ServerType.Game);
        return response;
    }

    /// <summary>A guest on the account server, whose account can stand in for one of another service.</summary>
    public async Task<Response> PlatformGuestLogin(string machineCode)
    {
        SaveLoginInfo(machineCode);
        var response = await SendHttpRequest<C2S_AccountGuestLogin, S2C_AccountGuestLogin>(
            ID.AccountGuestLogin,
            new() { MachineId = machineCode },
            _toAccountServer
        );
        if (response.Data is S2C_AccountGuestLogin account)
            (_accountId, _accountGameSession) = (account.AccountId, account.AccountGameSession);
        return response;
    }

    public async Task<Response> GameServerGuestLogin(string machineCode)
    {
        SaveLoginInfo(machineCode);
        return await Enter(
            await SendHttpRequest<C2S_GuestLogin, S2C_Login>(
                ID.GuestLogin,
                new()
                {
                    MachineId = machineCode,
                    GroupID = _groupId,
                    Version = Version,
                    Network = NetworkUtils.GetNetworkReachabilityType(),
                    Channel = _channel,
                }
            )
        );
    }

    /// <summary>With an account of another service. Without a user or a token, that of <see cref="PlatformGuestLogin"/> counts.</summary>
    public async Task<Response> ThridLogin(string machine, string? userId, string? token, string appid, CLoginWay pt) =>
        await Enter(
            await SendHttpRequest<C2S_Login, S2C_Login>(
                ID.Login,
                new()
                {
                    PtUid = userId ?? _accountId,
                    PtSession = token ?? _accountGameSession,
                    Pt = GetPlatformName(pt),
                    GroupID = _groupId,
                    Version = Version,
                    AppId = appid,
                    MachineId = machine,
                    Network = NetworkUtils.GetNetworkReachabilityType(),
                    Channel = _channel,
                }
            ),
            isThird: true
        );

    /// <summary>From now on the player can sign in with this account, too.</summary>
    public async Task<Response> BindPlatform(string appid, string userId, string token, CLoginWay pt)
    {
        string platform = GetPlatformName(pt);
        var response = await SendHttpRequest<C2S_BindPT, S2C_BindPT>(
            ID.BindPt,
            new()
            {
                Pt = platform,
                AppId = appid,
                PtUid = userId,
                MachineId = GetLoginInfo(),
                Token = token,
            }
        );
        if (response.Ok)
            (_appId, _platformId) = (appid, platform);
        return response;
    }

    /// <summary>Refused when the player may not play now.</summary>
    public async Task<Response> ValidateAntiAddiction(string userId)
    {
        int code = (await HotfixApp.Instance().GetSdkManager().GetAntiAddiction().StartUp(userId)).Code;
        if (code == AntiAddictionErrorCode.LoginSuccess)
            return Response.From(true, true, null, 0, "");
        Logger.Warning(LogTagDef.Game, "User anti-addiction validation failed, code: {0}, userId: {1}", code, userId);
        return Response.From(false, true, null, code, "");
    }

    public void ReportLoginReg(bool hasReg)
    {
        if (!hasReg)
        {
            _eventLogModule.LogAccountCreate();
            _eventLogModule.LogRoleCreate();
        }
        _eventLogModule.LogLogin();
    }

    protected override void OnActivate()
    {
        _eventLogModule = GetModule<EventLogModule>();
        _channel = GameApp.Instance().GetGameConfig().channel;
    }

    /// <summary>Whoever is refused here leaves no trace: the session is set last.</summary>
    private async Task<Response> Enter(Response response, bool isThird = false)
    {
        if (response.Data is not S2C_Login login)
            return response;
        if (await ValidateAntiAddiction(login.Uid) is { Ok: false } refusal)
            return refusal;
        if (login.ForceUpdate)
            return Response.From(false, true, null, 0, "ID_FORCE_UPDATE");
        Logger.Info(LogTagDef.Game, "User login, uid: {0}, zone: {1}", login.Uid, login.ZoneInfo);
        Network.SetServerTimeZoneInfo(login.ZoneInfo);
        Network.SetHttpContext(login.Uid, login.Session);
        RandomUtils.SetRandSeed(login.RandomSeed);
        _isBindThird |= isThird;
        ReportLoginReg(login.HasReg);
        GetModule<PlayerModule>().InitByUserLogin(login.Name, login.Head, login.Uid);
        GameEvents.Dispatch(EventIdDef.UserLogin, login);
        return response;
    }
}
