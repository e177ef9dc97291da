using System.Globalization;
using System.Text.Json;
using GameEngine;
using Hotfix.Game.Modules.Login;
using Tazu;
using XlsxConvert.Auto.PayConf;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>Sends analytics events. The names, the parameters and their order are agreed with the analytics service.</summary>
public sealed class EventLogModule : ModuleBase
{
    private LoginModule _loginModule = null!;
    private PlayerModule _playerModule = null!;
    private SceneModule _sceneModule = null!;

    private static INetworkManager Network => HotfixApp.Instance().GetNetworkManager();

    public void LogAccountCreate() =>
        Send(
            EventLogDef.AccountCreate,
            (EventLogDef.AccountCreateTime, Network.GetGameServerStamp()),
            (EventLogDef.PlatformAccountId, _loginModule.GetCurrentAccountId()),
            (EventLogDef.DeviceId, GameLoop.Current.Device.HashedId)
        );

    public void LogRoleCreate()
    {
        Send(EventLogDef.RoleCreate, (EventLogDef.State, 1));
        SubmitUserInfo(isFirstReg: true);
    }

    public void LogLogin()
    {
        Send(EventLogDef.RoleLogin);
        SubmitUserInfo(isFirstReg: false);
    }

    public void LogLogout() => Send(EventLogDef.RoleLogout);

    public void LogAdViewStart() => Send(EventLogDef.AdViewStart);

    public void LogAdViewFinish() => Send(EventLogDef.AdViewFinish);

    // Milestones of the total number of watched ads.
    public void LogAdView10() => Send(EventLogDef.AdView10);

    public void LogAdView20() => Send(EventLogDef.AdView20);

    public void LogAdView30() => Send(EventLogDef.AdView30);

    public void LogProgressLevel(int level) => Send(string.Format(CultureInfo.InvariantCulture, EventLogDef.ProgressLevel, level));

    public void LogTutorialStart() => Send(EventLogDef.TutorialStart);

    public void LogTutorial(int groupId, int stepId) => Send($"{groupId}_{stepId}");

    public void LogTutorialFinish() => Send(EventLogDef.TutorialFinish);

    public void LogGuideStart(int groupId, int stepId) => LogGuide(groupId, stepId, state: 0);

    public void LogGuideComplete(int groupId, int stepId) => LogGuide(groupId, stepId, state: 1);

    public void LogTaskStart(TaskConf_task_Record? record) => LogTask(record, state: 1);

    public void LogTaskComplete(TaskConf_task_Record? record) => LogTask(record, state: 2);

    public void LogShopping(int shopId, string shopType, string consumptionType, int consumption) =>
        Send(
            EventLogDef.Shopping,
            (EventLogDef.ShopId, shopId),
            (EventLogDef.ShopType, shopType),
            (EventLogDef.ItemNumber, 1),
            (EventLogDef.ConsumptionType, consumptionType),
            (EventLogDef.Consumption, consumption)
        );

    /// <param name="payId">The id of the product in the pay table.</param>
    /// <param name="orderNumber">The game's order.</param>
    /// <param name="sdkOrderNumber">The store's transaction.</param>
    /// <param name="productId">The store's id of the product.</param>
    public void LogPurchase(int payId, string orderNumber, string sdkOrderNumber, string productId)
    {
        if (!GameTables.Reader.TryGetRecord<PayConf_Pay_Record>("PayId", payId, out var pay))
            return;
        Send(
            EventLogDef.Purchase,
            (EventLogDef.OldDiamond, _playerModule.Diamond),
            (EventLogDef.OrderNumber, orderNumber),
            (EventLogDef.SdkOrderNumber, sdkOrderNumber),
            (EventLogDef.Currency, "USD"),
            (EventLogDef.Revenue, (pay.Money / 100m).ToString("F2", CultureInfo.InvariantCulture)),
            (EventLogDef.Quantity, 1),
            (EventLogDef.GoodsId, productId),
            (EventLogDef.GoodsName, pay.PayName),
            (EventLogDef.PurchaseType, "direct"),
            (EventLogDef.PurchaseSourceName, pay.PayName),
            (EventLogDef.PurchaseName, pay.PayName)
        );
    }

    /// <summary>Submits the player's role information to the platform SDK.</summary>
    public void SubmitUserInfo(bool isFirstReg) =>
        TazuApi.SubmitRoleInfo(
            JsonSerializer.Serialize(
                ToTexts(
                    ("roleId", Network.GetPlayerUID()),
                    ("roleName", _playerModule.GetUserName()),
                    ("roleLevel", GetLevel(SceneDef.MainSceneId) ?? 1),
                    ("chapter", 1),
                    ("roleMoney", _playerModule.Diamond),
                    ("roleCoin", _playerModule.Gold),
                    ("reg", isFirstReg ? 1 : 0),
                    ("roleCreateTime", 1)
                )
            )
        );

    protected override void OnActivate() =>
        (_loginModule, _playerModule, _sceneModule) = (GetModule<LoginModule>(), GetModule<PlayerModule>(), GetModule<SceneModule>());

    private void LogGuide(int groupId, int stepId, int state) =>
        Send(EventLogDef.Guide, (EventLogDef.GuideId, groupId), (EventLogDef.SubGuideId, stepId), (EventLogDef.State, state));

    private void LogTask(TaskConf_task_Record? record, int state)
    {
        if (record != null)
            Send(
                EventLogDef.Task,
                (EventLogDef.TaskId, record.Id),
                (EventLogDef.TaskType, record.MainType),
                (EventLogDef.TaskName, record.Comment),
                (EventLogDef.State, state)
            );
    }

    private void Send(string name, params ReadOnlySpan<(string Key, object? Value)> own) =>
        GameApp.Instance().GetEventLogController().SendEvent(name, ToTexts(AddCommonEventValues(own)));

    /// <summary>Puts the values that every event carries before the event's own.</summary>
    private (string Key, object? Value)[] AddCommonEventValues(ReadOnlySpan<(string Key, object? Value)> own) =>
        [
            (EventLogDef.EventTime, Network.GetGameServerStamp()),
            (EventLogDef.UID, Network.GetPlayerUID()),
            (EventLogDef.RoleName, _playerModule.GetUserName()),
            (EventLogDef.ChannelName, _loginModule.GetLoginChannelName()),
            (EventLogDef.Level1, GetLevel(SceneDef.MainSceneId)),
            (EventLogDef.Level2, GetLevel(SceneDef.MysterySceneId)),
            (EventLogDef.Gold, _playerModule.Gold),
            (EventLogDef.Diamond, _playerModule.Diamond),
            .. own,
        ];

    /// <summary>Returns null while that scene is not loaded.</summary>
    private int? GetLevel(int sceneId) => _sceneModule.GetScene(sceneId)?.GetIntProperty(ScenePropertyType.Level);

    /// <summary>Keeps the order of the parameters, which the service relies on.</summary>
    private static OrderedDictionary<string, string> ToTexts(params ReadOnlySpan<(string Key, object? Value)> values)
    {
        var texts = new OrderedDictionary<string, string>();
        foreach (var (key, value) in values)
            texts.Add(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
        return texts;
    }
}
