/*
 * Either buys the fund or claims one step of it in a call, and only on the main island while the
 * fund runs. A call that finds neither possible returns false.
 */
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.PayConf;

namespace Tests.Players.Journey.Chores.Festivals;

/// <summary>Buys the growth fund once play has brought enough diamonds, and claims the energy of each step that is reached.</summary>
internal sealed class UseGrowthFund(Keeper keeper) : Chore(keeper)
{
    public override bool TryDo()
    {
        var fund = Game.Module<ActivityModule>().ActDic.Values.FirstOrDefault(festival => festival.ActType == ActivityType.GrowFund);
        if (fund is not { IsRunning: true } || !Sight.IsOnMainIsland)
            return false;
        // The count of steps received is the index of the next one: after 2 claims, AwardList[2]
        // is checked against the island's level. Past the last step the comparison with null is
        // false, so nothing is claimed.
        int step = fund.PayRecvProgresses.Count;
        if (!fund.HasPay && Game.Player.Diamond >= PriceOf(fund))
            _ = Hand.Tap(fund.Entry) && Hand.Tap("ActivityGrowFundPanel/ButtonDiamond");
        else if (fund.HasPay && fund.AwardList.ElementAtOrDefault(step)?.Level <= Game.Island.CurrentLevel)
            Claim(fund);
        else
            return false;
        return true;
    }

    private static int PriceOf(ActivityObj fund) => GameTables.Reader.GetRecord<PayConf_CommGift_Record>("ActId", fund.ActivityId)!.Diamond;

    private void Claim(ActivityObj fund)
    {
        // The button may lie outside the visible part of the list, so the list must respond before
        // it is scrolled.
        if (Hand.Tap(fund.Entry) && Game.Try(() => Game.CanTap("ActivityGrowFundPanel/ScrollRect"), 2))
            Hand.Tap(Game.ScrollTo("ActivityGrowFundPanel/ScrollRect", () => Game.Find("ActivityGrowFundPanel/ButtonRecv")));
    }
}
