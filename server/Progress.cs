using Clientproto;

namespace LocalServer;

/// <summary>Stores the player's uploaded state, and returns it at login and on entering the game.</summary>
internal static class Progress
{
    /// <summary>The server's offset from UTC in hours. Its day begins at midnight in that zone.</summary>
    public const int TimeZone = -5;

    public static S2C_Login Login(Player player, string session, bool isNew, ulong seed) =>
        new()
        {
            Uid = player.Uid,
            Session = session,
            HasReg = !isNew,
            RandomSeed = seed,
            Name = player.Name,
            Head = player.Head,
            AdInfo = new AdInfo(),
            ZoneInfo = TimeZone,
            ActionIndex = player.ActionIndex,
            TotalPay = player.TotalPay,
            PayedGifts = { player.State.PayedGifts },
            SceneBubbles = { player.State.SceneBubbles },
            Records = { player.State.Records },
        };

    public static S2C_EnterScene Enter(Player player, GameRules rules, long now)
    {
        var state = player.State;
        return new S2C_EnterScene
        {
            Scene = Islands.Visit(player, Islands.Main, rules, now),
            ItemIndex = state.ItemIndex,
            Diamond = state.Diamond,
            Gold = state.Gold,
            RedPointMap =
            {
                {
                    (int)RedPointType.RedPointMail,
                    new RedPointInfo { HasRedPoint = Mailbox.HasNews(player, now) }
                },
            },
            HasViceShopRedPoint = Islands.HasGiftOnSecond(player, rules, now),
            ActDataList = { Activities.Complete(state.ActDataList, rules, now) },
            TimeGifts = { state.TimeGifts },
            AccUseDiamond = state.AccUseDiamond,
            UnlockFuncs = { state.UnlockFuncs },
            GuideIds = { state.GuideIds },
            CurGuideIds = { state.CurGuideIds },
            ArrowIds = { state.ArrowIds },
            Praise = state.Praise,
            AdWatchTimes = state.AdWatchTimes,
            NoAdsExpireTime = state.NoAdsExpireTime,
            AdData = state.AdData,
        };
    }

    public static S2C_SetData Store(Player player, SetData upload, GameRules rules, long now)
    {
        Islands.Store(player, upload.Scene);
        Claims.Confirm(player, upload.Scene.SceneId, now);
        upload.Scene = null;
        // Two items must never share an index, whatever a client sends.
        upload.ItemIndex = Math.Max(upload.ItemIndex, player.State.ItemIndex);
        Payments.KeepPaid(player.State.PayedGifts, upload.PayedGifts);
        player.State = upload;
        return new S2C_SetData { SetData = new SetDataResp { ActDataList = { Activities.News(player, rules, now) } } };
    }
}
