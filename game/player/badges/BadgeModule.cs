/*
 * Ties the badge tree to the module's life cycle and to the callbacks of views. Activation builds
 * the fixed badges and starts a repeating timer. A login then creates the triggers and builders
 * that feed the tree, and entering the game applies the server's red points. Setting a value only
 * marks the node and its ancestors as changed; the next Tree.Update reports them to the callbacks
 * registered under their ids. The tree has to exist before the triggers, which receive their nodes
 * at construction.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// Holds the badges (red dots) by their ids in <see cref="BadgeIdDef"/>. Triggers and the server set values; views listen.
/// </summary>
public sealed class BadgeModule : ModuleBase
{
    /// <summary>
    /// Seconds between reports. Several changes to one badge within 0.2 seconds reach its listeners
    /// as one call with the latest value.
    /// </summary>
    private const float LoopCallInterval = .2f;

    private static readonly string[] _fixedBadges =
    [
        BadgeIdDef.HomeMailButton,
        BadgeIdDef.HomePhotoAlbumButton,
        BadgeIdDef.HomeOrderButton,
        BadgeIdDef.HomeShopButton,
        BadgeIdDef.HomeActionButton,
        BadgeIdDef.HomeTitleButton,
        BadgeIdDef.HomeGotoButton,
        BadgeIdDef.HomeAdPowerIcon,
        BadgeIdDef.MailWindow,
        BadgeIdDef.PhotoAlbumWindowTab,
        BadgeIdDef.ShopWindowTab,
        BadgeIdDef.OrderListItem,
        BadgeIdDef.ActionShopWindow,
        BadgeIdDef.ActivityWindow,
        BadgeIdDef.TitleListItem,
        BadgeIdDef.HeroWindow,
        BadgeIdDef.GotoListItem,
    ];

    /// <summary>
    /// Kept outside the tree, so a callback can be registered before its badge exists.
    /// </summary>
    private readonly Dictionary<string, BadgeValueChangeEvent> _valueChangedEvents = [];
    private readonly List<BadgeListener> _triggersAndBuilders = [];
    private int _timerHandle;

    public BadgeTree Tree { get; private set; } = new();

    protected override void OnActivate()
    {
        // The tree comes before the timer, because the timer is bound to the tree that exists when
        // it starts.
        CreateAllFixedBadges();
        RegisterTimers();
    }

    protected override void OnDeactivate()
    {
        // Reporting stops first, then the listeners are disposed while their nodes still exist,
        // and the tree goes last.
        UnregisterTimers();
        DestroyAllBadgeTriggers();
        Tree.Dispose();
        _valueChangedEvents.Clear();
    }

    [Event(EventIdDef.UserLogin)]
    public void OnLogin(IEvent e)
    {
        // A repeated login would otherwise leave the old listeners subscribed beside the new ones.
        DestroyAllBadgeTriggers();
        CreateAllFixedBadgeTriggers();
        CreateAllBadgeTreeBuilders();
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterScene(IEvent e)
    {
        if (e.TryGetContext<EnterGameContext>(out var entry))
            LoadRedPoint(entry.Data.RedPointMap);
    }

    /// <summary>The badge does not have to exist yet.</summary>
    public void AddValueChangedListener(string badgeId, Action<int> callback)
    {
        CheckId(badgeId);
        if (!_valueChangedEvents.TryGetValue(badgeId, out var changed))
            _valueChangedEvents[badgeId] = changed = new();
        changed.AddListener(callback);
    }

    public void RemoveValueChangedListener(string badgeId, Action<int> callback)
    {
        CheckId(badgeId);
        _valueChangedEvents.GetValueOrDefault(badgeId)?.RemoveListener(callback);
    }

    /// <summary>A badge is shown while its value is above 0.</summary>
    public int GetValue(string badgeId)
    {
        CheckId(badgeId);
        // A valid id is not enough: apart from the root, a badge without a node throws.
        return Tree.GetValue(badgeId);
    }

    /// <summary>Applies the server's red points, which cover data that the client has not loaded yet.</summary>
    public void LoadRedPoint(IEnumerable<KeyValuePair<int, RedPointInfo>> redPointMap)
    {
        // Reports pending changes before the server's values are set; those are reported by a
        // later update.
        Tree.Update();
        foreach (var (type, info) in redPointMap)
        {
            string? badgeId = (RedPointType)type switch
            {
                RedPointType.RedPointMail => BadgeIdDef.MailWindow,
                RedPointType.RedPointActionShop => BadgeIdDef.ActionShopWindow,
                RedPointType.RedPointShop => BadgeIdDef.ShopWindowTab,
                _ => null,
            };
            if (badgeId != null)
                SetBadgeValueByBoolean(badgeId, info.HasRedPoint);
            else
                Logger.Warning(LogTagDef.Game, "Unhandled RedPointType: {0}", (RedPointType)type);
        }
    }

    /// <summary>
    /// The raw setter is used because SetValue throws for a badge with children. While children
    /// exist their sum is shown, and this value waits behind it.
    /// </summary>
    private void SetBadgeValueByBoolean(string badgeId, bool isShown) => Tree.SetRawValue(badgeId, isShown ? 1 : 0);

    private void RegisterTimers()
    {
        UnregisterTimers();
        // The method group captures the current Tree object, so a tree assigned later would not be
        // updated by this timer.
        _timerHandle = LoopCall(LoopCallInterval, Tree.Update);
    }

    private void UnregisterTimers()
    {
        RemoveTimer(_timerHandle);
        _timerHandle = 0;
    }

    private void CreateAllFixedBadges()
    {
        Tree = new();
        // The callbacks are looked up at each report, so those added after the tree was built are
        // called too.
        Tree.OnValueChange += (badgeId, value) => _valueChangedEvents.GetValueOrDefault(badgeId)?.Invoke(value);
        foreach (string badgeId in _fixedBadges)
            Tree.CreateNode(badgeId);
        // CreateNode returns an existing node, so the fixed badges are linked and not doubled.
        // Listing a child twice under one parent would throw.
        foreach (var (parent, children) in BadgeSettings.BadgeTreeConfig)
        foreach (string child in children)
            Tree.CreateNode(parent).AddChild(Tree.CreateNode(child));
    }

    private void CreateAllFixedBadgeTriggers()
    {
        foreach (var (badgeId, type) in BadgeSettings.BadgeTriggerConfig)
        {
            var trigger = BadgeListener.Create<BadgeTrigger>(type, "badge trigger", Tree.RequireNode(badgeId), null);
            // Added before the first load, so that the trigger is disposed with the others even if
            // loading throws.
            _triggersAndBuilders.Add(trigger);
            trigger.InitialLoad();
        }
    }

    private void CreateAllBadgeTreeBuilders()
    {
        foreach (var type in BadgeSettings.BadgeTreeBuilderConfig)
        {
            var builder = BadgeListener.Create<BadgeTreeBuilder>(type, "badge builder", Tree);
            // The builder is registered before it builds, for the same reason as the triggers.
            _triggersAndBuilders.Add(builder);
            builder.BuildTree();
        }
    }

    private void DestroyAllBadgeTriggers()
    {
        _triggersAndBuilders.ForEach(listener => listener.Dispose());
        _triggersAndBuilders.Clear();
    }

    private static void CheckId(string badgeId)
    {
        if (!BadgeIdDef.IsValid(badgeId))
            throw new BadgeIdInvalidException(badgeId);
    }
}
