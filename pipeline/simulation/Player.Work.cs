/*
 * Holds the habits for building sites, beds, trees, mines, the castle and tea. Each habit looks
 * for one thing that is ready and affordable, does it, moves the clock and returns true, or
 * returns false with nothing changed. Time limits are stored as moments on the _time clock and
 * compared with it, so nothing has to count down. Rewards go through Roll, Put and Earn, and Count
 * reports the work to the tasks.
 */
using ContentBuild.Checks;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Simulation;

/// <summary>Large things that stand on the board and take energy or time.</summary>
internal sealed partial class Player
{
    private const int FreeTeaPause = 12 * 3600;
    private const int FreeTea = 30;
    /// <summary>
    /// A key for _game.Setting, unlike FreeTea above, which is the amount itself.
    /// </summary>
    private const int ScratchCardEnergy = 28;
    private const int EnergyToBuy = 20;
    private const int EnergyPrice = 150;
    private const int SavingsForTea = 400;

    private readonly List<Tree> _trees = [];
    private readonly List<Mine> _mines = [];
    private readonly List<Bed> _beds = [];
    private readonly List<Site> _sites = [];
    private GoodsConf_Goods_Record? _castle;
    private double _castleRestsUntil;
    private double _workerBusyUntil;
    private double _nextFreeTea;

    /// <summary>
    /// Doesn't check the energy, so callers must do that first.
    /// </summary>
    private void Work(int energy, double seconds)
    {
        _energy -= energy;
        _time += seconds;
    }

    private bool Build()
    {
        foreach (var site in _sites)
        {
            // One worker serves all sites: a second site can't start before _workerBusyUntil,
            // which is when the first is done.
            if (site.DoneAt == null && _workerBusyUntil <= _time)
            {
                _workerBusyUntil = _time + site.Goods.MergeTime;
                site.DoneAt = _workerBusyUntil;
                _time += 3;
                return true;
            }

            if (site.DoneAt <= _time)
            {
                var building = _game.Goods[site.Goods.Nextid];
                // The loop must end after this removal, as the return below makes sure.
                _sites.Remove(site);
                Put(building.Id);
                Earn(building.Exp, building.Money);
                Count(TaskType.BuildingGoods, building.Id);
                return true;
            }
        }
        return false;
    }

    private bool Harvest()
    {
        // Without a free cell no bed is harvested, even a ripe one.
        var bed = Used < _cells ? _beds.Find(bed => bed.RipeAt <= _time) : null;
        if (bed == null)
            return false;
        foreach (var drop in CellText.Ids(bed.Goods.HarvestDrop, '_'))
            Roll(drop);
        Earn(bed.Goods.HarvestExp);
        // Counts from before the 3 seconds of work: a harvest at 100 with a HarvestTime of 60 is
        // ripe again at 160, not 163.
        bed.RipeAt = _time + bed.Goods.HarvestTime;
        _time += 3;
        // With HarvestTimes at 3, the third harvest removes the bed and puts its successor on the
        // board.
        if (++bed.Harvests >= bed.Goods.HarvestTimes)
        {
            _beds.Remove(bed);
            Put(bed.Goods.Nextid);
        }
        return true;
    }

    /// <summary>
    /// Takes the first tree that falls in a single round, whatever it costs; Fell then refuses if
    /// the energy is short.
    /// </summary>
    private bool FellBramble() => Fell(_trees.Find(tree => tree.Goods.FellingTimes == 1));

    /// <summary>
    /// Passes over trees whose current round is too dear, so a cheaper one further down the list
    /// still gets its turn.
    /// </summary>
    private bool FellTree() => Fell(_trees.Find(tree => _energy >= _game.Trees[(tree.Goods.Id, tree.Round)].Consume));

    /// <summary>
    /// Does one round on a tree; null means that the search found none. The round's data decides
    /// cost, time and rewards.
    /// </summary>
    private bool Fell(Tree? tree)
    {
        if (tree == null || _game.Trees[(tree.Goods.Id, tree.Round)] is not { } round || _energy < round.Consume)
            return false;
        Work(round.Consume, round.Time + 3);
        Roll(round.Reward);
        Roll(round.MoneyReward);
        // The round names a kind, and the list for the current level turns it into drops; kind 0
        // gives nothing. The next line does the same for the next islander, and gives nothing once
        // none is left.
        Roll(Seeds.TreesReward, round.CropsReward);
        Roll(NextIslander?.TreesReward, round.HeroReward);
        Earn(round.Exp);
        Count(TaskType.Felling, tree.Goods.Id);
        // Rounds count from 1, so with FellingTimes at 2 the tree goes when Round reaches 3.
        // Felling is counted for each round, FellingTree only for the whole tree.
        if (++tree.Round > tree.Goods.FellingTimes)
        {
            _trees.Remove(tree);
            Count(TaskType.FellingTree, tree.Goods.Id);
            if (tree.Goods.RemoveId > 0)
                Put(tree.Goods.RemoveId);
        }
        return true;
    }

    /// <summary>The newest mine gives the best things.</summary>
    private bool Dig()
    {
        foreach (var mine in _mines.OrderByDescending(mine => mine.Goods.Id))
        {
            // The order of the rows is the order of the stages, since mine.Stage is an index into
            // this list.
            var stages = _game.Rows<ResourcesConf_Mine_Record>().Where(row => row.MineId == mine.Goods.Id).ToList();
            var stage = stages[mine.Stage];
            if (mine.RestsUntil > _time || _energy < stage.Physical)
                continue;
            Work(stage.Physical, 5);
            Earn(stage.Exp);
            Count(TaskType.GoodsDig, mine.Goods.Id);
            // With MiningTimes at 3, the third dig gives LastReward in place of Reward and ends
            // the stage.
            var isLast = ++mine.Digs >= stage.MiningTimes;
            Roll(isLast ? stage.LastReward : stage.Reward);
            if (isLast)
            {
                mine.Digs = 0;
                // The last stage repeats. The rest below is looked up with the stage just entered,
                // so this line has to come first.
                mine.Stage = Math.Min(mine.Stage + 1, stages.Count - 1);
                mine.RestsUntil = _time + Rest(mine.Goods.RemoveId, stages[mine.Stage]);
            }
            return true;
        }
        return false;
    }

    /// <summary>
    /// Looks up how long a mine rests; the overload that takes seconds restores energy instead.
    /// First throws if no row fits the mine, star level and star stage.
    /// </summary>
    private int Rest(int restingMine, ResourcesConf_Mine_Record stage) =>
        _game
            .Rows<ResourcesConf_MineBuild_Record>()
            .First(row => row.MineId == restingMine && row.StarLevel == stage.StarLevel && row.Starstage == stage.Starstage)
            .Time;

    private bool UseCastle()
    {
        if (_castle == null || _castleRestsUntil > _time)
            return false;
        var round = _game.Rows<ResourcesConf_Castleproduce_Record>().First(row => row.CastleId == _castle.Id);
        if (_energy < round.Consume)
            return false;
        Work(round.Consume, 6);
        Roll(round.Reward);
        Roll(round.RewardGold);
        Earn(round.Exp, round.Gold);
        // The pause starts after the 6 seconds of work, because Work has already moved the clock.
        _castleRestsUntil = _time + round.IntervalTime;
        Count(TaskType.UseCastle, _castle.Id);
        return true;
    }

    /// <summary>A scratch card and the free pot, twice a day.</summary>
    private bool DrinkFreeTea()
    {
        // Tea is only for a player who has run nearly dry, with less than 3 energy, and from level
        // 3 on.
        if (_energy >= 3 || Level < 3 || _time <= _nextFreeTea)
            return false;
        _nextFreeTea = _time + FreeTeaPause;
        // May go above EnergyLimit; Rest adds nothing until energy is below it again.
        _energy += _game.Setting(ScratchCardEnergy) + FreeTea;
        _time += 20;
        return true;
    }

    private bool BuyTea()
    {
        // More than 400 gold is needed though the price is 150, so at least 251 is left after
        // buying.
        if (_energy >= 3 || Level < 3 || _gold <= SavingsForTea)
            return false;
        _gold -= EnergyPrice;
        _energy += EnergyToBuy;
        _time += 4;
        return true;
    }

    private sealed class Tree(GoodsConf_Goods_Record goods)
    {
        public GoodsConf_Goods_Record Goods => goods;
        public int Round { get; set; } = 1;
    }

    private sealed class Mine(GoodsConf_Goods_Record goods)
    {
        public GoodsConf_Goods_Record Goods => goods;
        public int Stage { get; set; }
        public int Digs { get; set; }
        public double RestsUntil { get; set; }
    }

    private sealed class Bed(GoodsConf_Goods_Record goods)
    {
        public GoodsConf_Goods_Record Goods => goods;
        public double RipeAt { get; set; }
        public int Harvests { get; set; }
    }

    private sealed class Site(GoodsConf_Goods_Record goods)
    {
        public GoodsConf_Goods_Record Goods => goods;
        /// <summary>
        /// Null until the worker starts on the site, then the moment at which it is finished.
        /// </summary>
        public double? DoneAt { get; set; }
    }
}
