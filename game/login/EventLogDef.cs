namespace Hotfix.Common.Constant;

/// <summary>The event and parameter names of the analytics service.</summary>
public static class EventLogDef
{
    public const string AccountCreate = "af_complete_registration";
    public const string RoleCreate = "role_create";
    public const string RoleLogin = "af_login";
    public const string RoleLogout = "role_logout";
    public const string AdViewStart = "Ad_view_start";
    public const string AdViewFinish = "Ad_view_finish";
    public const string AdView10 = "ad_view10";
    public const string AdView20 = "ad_view20";
    public const string AdView30 = "ad_view30";
    public const string ProgressLevel = "proogression_{0}";
    public const string TutorialStart = "tutorial_start";
    public const string TutorialFinish = "tutorial_finish";
    public const string Guide = "guide";
    public const string Purchase = "af_purchase";
    public const string Task = "task";
    public const string Shopping = "shopping";

    // Parameters that are sent with every event.
    public const string EventTime = "event_time";
    public const string UID = "uid";
    public const string RoleName = "role_name";
    public const string ChannelName = "channel_name";
    public const string Level1 = "af_level";
    public const string Level2 = "level2";
    public const string Gold = "gold";
    public const string Diamond = "diamond";

    public const string AccountCreateTime = "account_create_time";
    public const string PlatformAccountId = "platform_account_id";
    public const string DeviceId = "device_id";
    public const string State = "state";
    public const string GuideId = "guide_id";
    public const string SubGuideId = "sub_guide_id";

    public const string OldDiamond = "old_diamond";
    public const string OrderNumber = "order_number";
    public const string SdkOrderNumber = "af_order_id";
    public const string Currency = "af_currency";
    public const string Revenue = "af_revenue";
    public const string Quantity = "af_quantity";
    public const string GoodsId = "goods_id";
    public const string GoodsName = "goods_name";
    public const string PurchaseType = "type";
    public const string PurchaseSourceName = "source_name";
    public const string PurchaseName = "name";

    public const string TaskId = "task_id";
    public const string TaskType = "task_type";
    public const string TaskName = "task_type_name";

    public const string ShopId = "shop_id";
    public const string ShopType = "shop_type";
    public const string ItemNumber = "item_number";
    public const string ConsumptionType = "consumption_type";
    public const string Consumption = "consumption";

    // Parameters that the service accepts but no event sends.
    public const string ChannelType = "channel_type";
    public const string OnlineTime = "online_time";
    public const string NewDiamond = "new_diamond";
    public const string AddDiamond = "add_diamond";
    public const string AddExtraDiamond = "add_extra_diamond";
    public const string PurchaseCreateTime = "purchase_create_time";
    public const string PurchaseCompleteTime = "purchase_complete_time";
}
