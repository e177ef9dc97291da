using System.Text.RegularExpressions;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;

namespace Tests.Players.Monkey;

/// <summary>
/// What was on the screen when a button was pressed must hold: it takes no more than it showed, in that currency, and gives something for it.
/// Goods that come in a bubble are those that stood beside the price.
/// </summary>
internal sealed partial class FairTrade(WholeGame game)
{
    private static readonly ResourceType[] _currencies =
    [
        ResourceType.Diamond,
        ResourceType.Gold,
        ResourceType.TicketLow,
        ResourceType.TicketMiddle,
        ResourceType.TicketHigh,
    ];

    /// <summary>What a payment changes even if it buys nothing.</summary>
    private static readonly string[] _ledgers =
    [
        "PlayerModule.PlayerEntity",
        "TimeLimitGiftModule._totalConsumeDiamond",
        "DailyTaskModule._currentTasks",
    ];

    /// <summary>0 when the button shows none. A surface that holds several buttons is none itself.</summary>
    public static int Price(WholeGame game, SceneObject button, ResourceType currency) =>
        All<Button>(button).Count == 1 && Pictures(button).Contains(PathDef.UICommonDir + ResourceDef.ResourceIcons[currency])
            ? game.TextsOf(button)
                .Select(text => int.TryParse(Markup().Replace(text, ""), out int number) ? number : 0)
                .DefaultIfEmpty()
                .Max()
            : 0;

    public static bool ShowsPrice(WholeGame game, SceneObject button) => _currencies.Any(currency => Price(game, button, currency) > 0);

    /// <summary>Runs a frame and compares what the player has before and after it.</summary>
    public void RunFrame(GameLoop loop, float seconds)
    {
        if (game.Board == null)
        {
            loop.Step(seconds);
            return;
        }
        var taps = game.World.Input.Pending.Where(happens => happens.Kind == InputKind.PointerUp).Select(tap => tap.Position).ToList();
        var pressed = taps.Select(tap => PointerDelivery.FindHandler(game.TopAt(tap), PointerEventKind.Click))
            .OfType<SceneObject>()
            .ToList();
        string buttons = string.Join(" and ", pressed.Select(button => button.Path));
        var prices = _currencies.ToDictionary(currency => currency, currency => pressed.Sum(button => Price(game, button, currency)));
        bool isSale = prices.Values.Any(price => price > 0);
        var offered = isSale && taps.Count == 1 ? GoodsBeside(pressed[0]) : null;
        var (purse, bubbles, held) = (
            _currencies.ToDictionary(currency => currency, Purse.Count),
            Bubbles(),
            isSale ? new HeldState() : null
        );

        loop.Step(seconds);
        if (game.HasQuit || game.Board == null)
            return;

        var paid = _currencies.ToDictionary(currency => currency, currency => purse[currency] - Purse.Count(currency));
        if (paid[ResourceType.Diamond] > 0)
            paid[ResourceType.Gold] = 0; // an exchange shows the diamonds that replace missing coins, and takes those at hand, too
        if (taps.Distinct().Count() < 2) // the first of several may have changed what the others hit
            foreach (var (currency, amount) in paid)
                if (amount > prices[currency])
                    game.Fail($"{buttons} showed {prices[currency]} {currency} and takes {amount}.");
        if (held != null && paid.Values.Any(amount => amount > 0) && held.ChangesUntil(new()).All(path => _ledgers.Any(path.StartsWith)))
            game.Fail($"{buttons} takes a price and gives nothing.");

        var given = Bubbles()
            .SelectMany(bubble => bubble.Value.Skip(bubbles.GetValueOrDefault(bubble.Key)?.Count ?? 0))
            .Select(GoodsUtils.GetGoodsResourcesPath)
            .ToHashSet();
        if (offered != null && !given.IsSubsetOf(offered))
            game.Fail($"{buttons} offered {string.Join(", ", offered)} and gives {string.Join(", ", given)}.");
    }

    private Dictionary<ulong, List<int>> Bubbles() =>
        game.Module<BubbleModule>()
            .GetAllBubbleData()
            .ToDictionary(bubble => bubble.BubbleIndex, bubble => bubble.GoodsDrop.GetGoodsDropIds().ToList());

    /// <summary>The pictures of goods on the smallest surface around a button that has any.</summary>
    private static HashSet<string> GoodsBeside(SceneObject button)
    {
        HashSet<string> goods = [];
        for (var at = button.Transform; at != null && goods.Count == 0; at = at.Parent)
            goods = [.. Pictures(at.Object).Where(picture => picture.StartsWith(PathDef.ObjectsDir))];
        return goods;
    }

    private static IEnumerable<string> Pictures(SceneObject shown) => All<Image>(shown).Select(image => image.Sprite?.Path ?? "");

    private static List<T> All<T>(SceneObject shown)
        where T : class
    {
        var found = new List<T>();
        shown.GetComponentsInChildren(found, includeInactive: false);
        return found;
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex Markup();
}
