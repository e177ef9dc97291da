using Hotfix.Common.Constant;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;

namespace Tests.Players.Journey.Chores;

/// <summary>Takes coins, tea, wands, almanacs and materials off the board when they are needed or worth enough.</summary>
internal sealed class Collect(Keeper keeper) : Chore(keeper)
{
    /// <summary>Coins, diamonds and almanacs are merged up to this level.</summary>
    private const int WorthTaking = 3;

    public override bool TryDo()
    {
        if ((Sight.Items.Find(IsWanted) ?? FindWand() ?? FindTea()) is not { } item)
            return false;
        Take(Game, Hand, item);
        return true;
    }

    public static void Take(WholeGame game, Hand hand, GoodsEntity item)
    {
        bool asks = !item.IsLastOfChain && GoodsDef.GoodsTypeToResourceType.ContainsKey(item.GoodsType);
        if (asks && game.Module<SettingModule>().IsGoodsCollectOn())
            hand.Tap(item, "GoodsCollectConfirmPopup/ButtonSend");
        else
            hand.Tap(item);
    }

    private bool IsWanted(GoodsEntity item) =>
        item.GoodsType switch
        {
            GoodsTypeDef.Material when item.CanSell() => false, // a tap does not store it
            GoodsTypeDef.Material => item.IsLastOfChain
                || Sight.Lacking.ContainsKey(item.GoodsId)
                || Sight.TaskAsks(TaskType.CollectGoods, item.GoodsId),
            GoodsTypeDef.GoldCoin or GoodsTypeDef.Diamond or GoodsTypeDef.ExpBook => item.Level >= WorthTaking,
            GoodsTypeDef.MagicWand when !Game.Module<AreaModule>().NeedsLight => item.Level >= WorthTaking,
            GoodsTypeDef.MagicWand or GoodsTypeDef.Power => item.IsLastOfChain,
            _ => false,
        };

    /// <summary>Wands grow by merging, so they are taken only when they are enough for the next area.</summary>
    private GoodsEntity? FindWand()
    {
        int missing = (Sight.NextArea?.Keys ?? 0) - Game.Island.CurrentKey;
        return missing > 0 && Sight.LightInWands >= missing ? Sight.OfType(GoodsTypeDef.MagicWand).MaxBy(wand => wand.Quantity) : null;
    }

    private GoodsEntity? FindTea() =>
        !Sight.IsTeaShopOpen || Game.Island.HaveEnoughPhysical(Work.MostEnergy)
            ? null
            : Sight.OfType(GoodsTypeDef.Power).Where(tea => tea.Level > 1).MaxBy(tea => tea.Quantity);
}
