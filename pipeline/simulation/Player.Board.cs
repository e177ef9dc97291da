using ContentBuild.Checks;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Simulation;

/// <summary>Small things on the board: merged, opened, stored or cleared away.</summary>
internal sealed partial class Player
{
    private const double Crowded = 0.7;
    private const double Full = 0.8;
    private const int LastRoom = 5;
    private const int FoundationPieces = 4;

    private readonly Dictionary<int, int> _items = [];
    private readonly Dictionary<int, int> _stored = [];
    private readonly HashSet<int> _seen = [];
    private readonly HashSet<int> _islanders = [];
    private GoodsConf_Goods_Record? _foundation;
    private int _foundationPieces;
    private int _merges;

    public int IslandersHome => _islanders.Count;

    /// <summary>Cells in use; mines, castles and foundations take four.</summary>
    private int Used
    {
        get
        {
            var large = _mines.Count + (_foundation != null || _castle != null ? 1 : 0);
            return _items.Values.Sum() + _trees.Count + _beds.Count + _sites.Count + _islanders.Count + 4 * large;
        }
    }

    private IEnumerable<GoodsConf_Goods_Record> Items => _items.Keys.Select(id => _game.Goods[id]);

    private void Put(int id, int number = 1)
    {
        var goods = _game.Goods[id];
        if (_seen.Add(id))
            HandOutTasks(ByNewGoods, id);
        for (var i = 0; i < number; i++)
        {
            switch (goods.Kind())
            {
                case GoodsTypeDef.ResourcesTree:
                    _trees.Add(new Tree(goods));
                    break;
                case GoodsTypeDef.Ore:
                    _mines.Add(new Mine(goods));
                    break;
                case GoodsTypeDef.FruitTrees:
                    _beds.Add(new Bed(goods));
                    break;
                case GoodsTypeDef.GrayBuilding:
                    _sites.Add(new Site(goods));
                    break;
                case GoodsTypeDef.Foundation:
                    _foundation = goods;
                    break;
                case GoodsTypeDef.Castle:
                    _castle = goods;
                    break;
                case GoodsTypeDef.Character:
                    _islanders.Add(id);
                    break;
                default:
                    _items[id] = _items.GetValueOrDefault(id) + 1;
                    break;
            }
        }
    }

    private void Take(int id, int number = 1)
    {
        if ((_items[id] -= number) == 0)
            _items.Remove(id);
    }

    private bool Merge()
    {
        var id = _items.FirstOrDefault(item => item.Value >= 3 && _game.Goods[item.Key].Merges()).Key;
        if (id == 0)
            return false;

        var made = _game.Goods[_game.Goods[id].Nextid];
        var comesHome = made.Kind() == GoodsTypeDef.Character;
        var five = _items[id] >= 5 && !comesHome;
        var number = five ? 2 : 1;
        Take(id, five ? 5 : 3);
        _time += 4;
        _merges++;
        Put(made.Id, number);
        Earn(made.Exp * number, made.Money * number);
        Count(TaskType.MergeGoods, made.Id, number);
        HandOutTasks(ByMerge, made.Id);
        if (five)
            Count(TaskType.Merge5Goods, made.Id);
        if (comesHome)
            ExchangeKeepsakes(made.Id);
        return true;
    }

    /// <summary>Whatever is left of the chain of an islander who came home turns into something useful.</summary>
    private void ExchangeKeepsakes(int islander)
    {
        foreach (var keepsake in Items.Where(goods => goods.ChangeId > 0 && LeadsTo(goods, islander)).ToList())
        {
            var number = _items[keepsake.Id];
            Take(keepsake.Id, number);
            Put(keepsake.ChangeId, number);
        }
    }

    private bool LeadsTo(GoodsConf_Goods_Record goods, int last)
    {
        while (goods.Merges())
            goods = _game.Goods[goods.Nextid];
        return goods.Id == last;
    }

    /// <summary>Opens boxes, drinks tea, stores materials and brings pieces to their foundation.</summary>
    private bool UseItem()
    {
        foreach (var goods in Items)
        {
            switch (goods.Kind())
            {
                case GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage:
                    Open(_game.Boxes[goods.Id], goods.Kind());
                    return true;
                case GoodsTypeDef.Material when Used > _cells * Crowded || TasksThatCount(TaskType.CollectGoods, goods.Id).Any():
                    Store(goods.Id);
                    return true;
                case GoodsTypeDef.GoldCoin when Used > _cells * Full:
                    Take(goods.Id);
                    _gold += goods.Quantity;
                    _time++;
                    return true;
                case GoodsTypeDef.Power when _energy < 6:
                    Take(goods.Id);
                    _energy += goods.Quantity;
                    _time++;
                    return true;
                case GoodsTypeDef.Build when goods.ResourceId == _foundation?.Id && _foundationPieces < FoundationPieces:
                    Take(goods.Id);
                    _foundationPieces++;
                    _time += 5;
                    return true;
            }
        }
        return false;
    }

    private void Store(int id)
    {
        Take(id);
        _stored[id] = _stored.GetValueOrDefault(id) + 1;
        _time++;
        Count(TaskType.CollectGoods, id);
    }

    private void Open(ResourcesConf_Box_Record box, GoodsTypeDef kind)
    {
        Take(box.BoxId);
        _time += 4;
        Roll(box.Reward);
        Roll(box.MoneyReward);
        Roll(NextIslander?.BoxReward, box.HeroReward);
        Roll(kind == GoodsTypeDef.TreasureBox ? Seeds.BoxReward : Seeds.CropsReward, box.CropsReward);
        Count(TaskType.OpenBox, box.BoxId);
    }

    private bool FinishFoundation()
    {
        if (_foundation == null || _foundationPieces < FoundationPieces)
            return false;
        var site = _foundation.Nextid;
        _foundation = null;
        Put(site);
        return true;
    }

    /// <summary>Without room, coins are collected and the simplest leftovers go.</summary>
    private bool ClearUp()
    {
        if (Used <= _cells - LastRoom || _items.Count == 0)
            return false;
        var goods = Items.OrderBy(Value).ThenBy(goods => goods.Id % 1000).First();
        Take(goods.Id);
        _gold += goods.Kind() == GoodsTypeDef.GoldCoin ? goods.Quantity : 0;
        _time += 2;
        return true;
    }

    private static int Value(GoodsConf_Goods_Record goods) =>
        goods.Kind() switch
        {
            GoodsTypeDef.GoldCoin => 0,
            GoodsTypeDef.CharacterComposite
            or GoodsTypeDef.MagicWand
            or GoodsTypeDef.UniversalCrystal
            or GoodsTypeDef.UniversalCrystalParts
            or GoodsTypeDef.Power
            or GoodsTypeDef.ExpBook => 2,
            _ => 1,
        };
}
