using System.Text.RegularExpressions;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Players;

/// <summary>Remembers all that a game holds which is about to be closed, and fails unless the next start finds it on its islands.</summary>
internal sealed partial class RestartCheck(WholeGame game)
{
    private readonly HeldState _left = new();

    /// <summary>
    /// As the program ended. Since the player asked to close it, work may have ended and islanders may have ordered: the next start lets
    /// that happen anew.
    /// </summary>
    private HeldState? _ended;

    /// <summary>
    /// What the game's clock showed when it was last looked at. Earlier, work would begin ahead, and the start would correct that; later, work
    /// might be over.
    /// </summary>
    private long _leftAt = ServerClock.Now;
    private readonly List<HeldState> _found = [];

    /// <summary>The islands in memory, the one on screen last.</summary>
    private readonly List<(int SceneId, int ActivityId)> _islands =
    [
        .. HotfixApp
            .Instance()
            .GetEntityManager()
            .GetEntities<SceneEntity>(EntityType.Scene)
            .OrderBy(island => island == game.Island.CurrentScene)
            .Select(island => (island.SceneId, island.GetIntProperty(ScenePropertyType.ActivityId))),
    ];

    /// <summary>
    /// Starts twice, because only a start without any time in between has to find everything as it was. Each island is loaded at the moment at
    /// which the game was left.
    /// </summary>
    /// <param name="hasClockJumped">Since the last start.</param>
    public void StartAgain(TimeSpan away, bool hasClockJumped = false)
    {
        var (options, end) = (game.Options, DateTimeOffset.FromUnixTimeSeconds(_leftAt));
        if (end > game.World.Time.Now) // the clock was set back, and the game had yet to learn it
            end = game.World.Time.Now;
        game.Options = options with { PressesPlay = false };
        game.Restart();
        game.Options = options;
        game.World.Time.Now = end;
        game.Tap("PlayBtn");
        LookAround();
        foreach (var (sceneId, activityId) in _islands.Where(island => island.SceneId != game.Island.CurrentSceneId))
        {
            game.World.Time.Now = end;
            game.Await(game.Module<SceneSwitchModule>().ChangeScene(sceneId, activityId));
            game.Until(() => game.Island.CurrentSceneId == sceneId);
            LookAround();
        }
        var differences = _left.DifferencesTo(_found);
        if (_ended?.DifferencesTo(_found).ConvertAll(PathOf) is { } paths)
            differences.RemoveAll(difference => !paths.Contains(PathOf(difference)));
        if (_islands[^1].SceneId != SceneDef.MainSceneId)
            differences.RemoveAll(IsUnseenOrder);
        differences.RemoveAll(IsPackThatIsOver);
        differences.RemoveAll(IsPaidWhileClosing);
        differences.RemoveAll(IsSurpriseOfAnotherIsland);
        differences.RemoveAll(IsNewFestival);
        if (hasClockJumped)
            differences.RemoveAll(FollowsClock().IsMatch);
        if (differences.Count > 0)
            game.Fail($"The restart does not find what was left:\n{string.Join('\n', differences.Take(20))}");
        if (away > TimeSpan.Zero)
            game.Restart(away);
    }

    /// <summary>Call it in each frame until the game has ended.</summary>
    public void LookAgain() => (_ended, _leftAt) = (new(), ServerClock.Now);

    private static string PathOf(string difference) => difference[..difference.IndexOf(": left", StringComparison.Ordinal)];

    /// <summary>Islanders also order while the player is away, but only the main island's uploads hold orders. They order again.</summary>
    private static bool IsUnseenOrder(string difference) => difference.StartsWith("OrderModule._orders", StringComparison.Ordinal);

    /// <summary>The time at which such a gift pack began is forgotten when the home screen next looks at it.</summary>
    private static bool IsPackThatIsOver(string difference) =>
        difference.StartsWith("TimeLimitGiftModule.TimeLimitGiftDic", StringComparison.Ordinal)
        && difference.EndsWith("found -1", StringComparison.Ordinal);

    /// <summary>A start fetches the packs that were paid for while the game closed.</summary>
    private static bool IsPaidWhileClosing(string difference) =>
        difference.StartsWith("PayModule._paidGifts", StringComparison.Ordinal)
        && difference.Contains(": left ,", StringComparison.Ordinal);

    /// <summary>After a restock, a shop draws its surprise when the player is next on its island.</summary>
    private static bool IsSurpriseOfAnotherIsland(string difference) =>
        difference.StartsWith("ShopModule.MainShopItemDic", StringComparison.Ordinal)
        && difference.Contains(".RewardItem: left ,", StringComparison.Ordinal);

    /// <summary>The server announces festivals in its answer to an upload, which may come too late for a game that is left at once.</summary>
    private static bool IsNewFestival(string difference) =>
        difference.StartsWith("ActivityModule._openedActivityIds", StringComparison.Ordinal)
        && difference.Contains(": left ,", StringComparison.Ordinal);

    /// <summary>
    /// These follow the clock: a start renews them at once, a running game only when the player looks at them. The energy and the hired workers
    /// of other islands follow it, too. A start also brings home what floats on Kite Cay after its festival, and corrects times that lie ahead.
    /// </summary>
    [GeneratedRegex(
        @"^((Activity|DailyAd|DailyGift|DailyTask|GameTask|ManualShop|Shop|TimeLimitGift)Module|PlayerModule\._ad|Island \d+(\._workers|\(SceneEntity 10[45]\))|BubbleModule\._bubbles(\[4\]|\[1\]\S*(MaxId:| left ,))|.* left 1\d{9}, found ( or )?1\d{9})"
    )]
    private static partial Regex FollowsClock();

    /// <summary>Once as the island is loaded, and once with what its views and windows ask for.</summary>
    private void LookAround()
    {
        game.Until(() => game.Island.CurrentScene != null, 30, "the saved island");
        _found.Add(new());
        game.UntilIsland();
        _found.Add(new());
    }
}
