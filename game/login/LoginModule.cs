using Clientproto;
using Hotfix.Game.Sdk;

namespace Hotfix.Game.Modules.Login;

/// <summary>
/// The server requests of a login: finds the game server, signs in as a guest or with a third-party account, and announces the player.
/// The login screen calls the steps in order.
/// </summary>
public sealed partial class LoginModule : ModuleBase
{
    private static readonly NetworkOptions _toAccountServer = new(ServerType.Account, ShowWaiting: true);

    private readonly uint _groupId = GroupIdUtils.GetGroupId();
    private EventLogModule _eventLogModule = null!;
    private string _channel = "";

    private static string Version => GameApp.Instance().AssetsVersion;
    private static INetworkManager Network => HotfixApp.Instance().GetNetworkManager();

    /// <summary>Asks the account server for the game server's address and sends later game requests there.</summary>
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
        Network.AddHttpPostService(found.Address + AppDef.RouteCommand, ServiceType.HttpPost, ServerType.Game);
        return response;
    }

    /// <summary>Signs in as a guest at the account server. That account can be used in <see cref="ThridLogin"/>.</summary>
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

    /// <summary>Signs in with a third-party account. A missing user id or token is taken from <see cref="PlatformGuestLogin"/>.</summary>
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

    /// <summary>Binds a third-party account, so that the player can sign in with it too.</summary>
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

    /// <summary>Runs the age check. The response is not Ok when the player may not play now.</summary>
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

    /// <summary>The session is stored only after all checks, so a refused login leaves no state behind.</summary>
    private async Task<Response> Enter(Response response, bool isThird = false)
    {
        if (response.Data is not S2C_Login login)
            return response;
        if (await ValidateAntiAddiction(login.Uid) is { Ok: false } refusal)
            return refusal;
        if (login.ForceUpdate)
            return Response.From(false, true, null, 0, "ID_FORCE_UPDATE");
        Logger.Info(LogTagDef.Game, "User Login, Uid:{0} Session:{1} ZoneInfo:{2}", login.Uid, "***", login.ZoneInfo);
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
