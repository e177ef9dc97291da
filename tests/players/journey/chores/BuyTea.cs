using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Takes the free tea and the scratch card and, when energy is low, spends coins on the day's packs.</summary>
internal sealed class BuyTea(Keeper keeper) : Chore(keeper)
{
    private const string ShopButton = "ResourcesPower/PanelAdd";
    private const int LowEnergy = 30;
    private const int SecondsBetweenLooks = 60;

    public override bool TryDo()
    {
        if (!Sight.IsOnMainIsland || !Sight.IsTeaShopOpen)
            return false;
        RestFor(SecondsBetweenLooks);
        var shop = Game.Module<ManualShopModule>();
        if (shop.GetFreeGiftNum() == 0 && !CanBuyPack() || !Hand.Tap(ShopButton))
            return false;
        if (shop.GetShopState() == ManualShopStateType.Novice)
            Hand.Tap("GiftContent/ReceiveButton");
        while (CanBuyPack() && Hand.Tap("GiftContent/BuyButton"))
            Game.Step(.5f);
        if (shop.GetFreeGiftNum() > 0 && Hand.Tap("ScratcherContent/ReceiveButton"))
            Hand.Tap("ScratcherWindow/Normal");
        return true;

        bool CanBuyPack() =>
            !Game.Island.HaveEnoughPhysical(LowEnergy)
            && shop.GetManualShopList()?.Find(offer => offer.Type == ManualShopItemType.Gift)
                is { StateType: not ManualShopItemStateType.OverLocked } pack
            && pack.Price <= Game.Player.Gold;
    }
}
