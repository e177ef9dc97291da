/*
 * Runs dish orders and spirit visits as habits that return true once they have done one thing. An
 * order starts in TakeOrder with DoneAt null; StoreIngredient sets aside what waiting orders lack,
 * ServeOrder takes the ingredients out of _stored and sets DoneAt, and a later call to ServeOrder
 * pays the order out and drops it. MeetSpirits keeps its own count of visits per day and hands out
 * gifts.
 */
using ContentBuild.Checks;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.OrderConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Simulation;

/// <summary>Orders of the islanders, and the spirits that visit.</summary>
internal sealed partial class Player
{
    /// <summary>
    /// A key for _game.Setting, not the limit itself; the same goes for the next two constants.
    /// </summary>
    private const int MostOrders = 22;
    private const int SpiritsInAVisit = 39;
    private const int FirstSpiritLevel = 41;
    private const int Day = 86400;

    private readonly List<Order> _orders = [];
    private double _nextSpirits;
    private int _visits;
    private int _visitDay;

    public int OrdersDone { get; private set; }

    private bool StoreIngredient()
    {
        var wanted = _orders
            .Where(order => order.DoneAt == null)
            .SelectMany(order => order.Ingredients)
            .ToLookup(entry => entry[0], entry => entry[1]);
        // Ids that no waiting order wants give an empty group with sum 0, so they never pass the
        // test. Orders are added up: if two want 2 and 3 of an item, it stays wanted until 5 are
        // stored.
        var id = _items.Keys.FirstOrDefault(id => _stored.GetValueOrDefault(id) < wanted[id].Sum());
        if (id == 0)
            return false;
        Store(id);
        return true;
    }

    private bool ServeOrder()
    {
        foreach (var order in _orders)
        {
            // False while DoneAt is null, so an order that isn't cooking yet falls through to the
            // check of its ingredients.
            if (order.DoneAt <= _time)
            {
                // Changing the list inside the loop works only because the method returns before
                // the next step of the loop.
                _orders.Remove(order);
                Roll(order.Dish.Drop);
                OrdersDone++;
                _time += 6;
                Count(TaskType.FinishOrder);
                return true;
            }

            if (order.DoneAt == null && order.Ingredients.All(entry => _stored.GetValueOrDefault(entry[0]) >= entry[1]))
            {
                foreach (var entry in order.Ingredients)
                    _stored[entry[0]] -= entry[1];
                order.DoneAt = _time + order.Dish.CookTime;
                _time += 4;
                return true;
            }
        }
        return false;
    }

    private bool TakeOrder()
    {
        // Only islanders whose own task is done count as guests, and they cap the open orders
        // together with the setting.
        var guests = _islanders.Count(id => _doneTasks.Contains(_game.Islanders[id].TaskId));
        if (_orders.Count >= Math.Min(guests, _game.Setting(MostOrders)))
            return false;
        var dishes = _game
            .Rows<OrderConf_Recipe_Record>()
            .Where(dish => dish.Condition <= Level && _orders.TrueForAll(order => order.Dish != dish))
            .Select(dish => new Order(dish, Ingredients(dish)))
            .Where(order => order.Ingredients.All(entry => _seen.Contains(entry[0])))
            .ToList();
        if (dishes.Count == 0)
            return false;
        _orders.Add(dishes[_random.Next(dishes.Count)]);
        return true;
    }

    private List<IReadOnlyList<int>> Ingredients(OrderConf_Recipe_Record dish)
    {
        // Runs for each dish that passes the level and duplicate checks, before _seen is looked
        // at, so such a dish needs a range that covers Level or First throws.
        var range = _game
            .Rows<OrderConf_Level_Record>()
            .First(range => range.Id == dish.Id && range.LevelMin <= Level && Level <= range.LevelMax);
        return CellText.Entries(range.Material, 2).ToList();
    }

    /// <summary>All spirits of a visit but the one with the video bring something.</summary>
    private bool MeetSpirits()
    {
        if (_visitDay != (int)(_time / Day))
            (_visitDay, _visits) = ((int)(_time / Day), 0);
        if (Level < _game.Setting(FirstSpiritLevel) || _visits >= _game.Setting(Settings.SpiritVisits) || _time < _nextSpirits)
            return false;
        _visits++;
        // _visits already includes this visit, so after the first one the row for visit 2 sets the
        // pause. Without such a row the pause is 0.
        var next = _game.Rows<ResourcesConf_Elf_Record>().FirstOrDefault(row => row.RefreshTimes == _visits + 1);
        _nextSpirits = _time + (next?.IntervalTime ?? 0);
        var spirits = _game.Rows<ResourcesConf_Elfin_Record>().First(row => row is { SceneId: GameData.MainIsland, Type: 1 });
        var gifts = _game.Drops[spirits.Reward].ToList();
        // Starts at 1, so a setting of 10 gives 9 gifts. They are drawn evenly, without the
        // probabilities that Roll uses.
        for (var spirit = 1; spirit < _game.Setting(SpiritsInAVisit); spirit++)
        {
            var gift = gifts[_random.Next(gifts.Count)];
            Put(gift.Item, gift.Itemamount);
        }
        _time += 8;
        return true;
    }

    private sealed class Order(OrderConf_Recipe_Record dish, List<IReadOnlyList<int>> ingredients)
    {
        public OrderConf_Recipe_Record Dish => dish;
        public List<IReadOnlyList<int>> Ingredients => ingredients;
        public double? DoneAt { get; set; }
    }
}
