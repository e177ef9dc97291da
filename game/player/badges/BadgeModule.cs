using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The red dots by their ids (<see cref="BadgeIdDef"/>). Whoever shows one listens to it; whoever knows of news sets its value.</summary>
public sealed class BadgeModule : ModuleBase
{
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

    private readonly Dictionary<string, Action<int>?> _valueChangedEvents = [];

    /// <summary>For those who add dots, such as one for each row of a list.</summary>
    public BadgeTree Tree { get; private set; } = new();

    protected override void OnActivate()
    {
        CreateAllFixedBadges();
        LoopCall(LoopCallInterval, Tree.Update);
    }

    protected override void OnDeactivate() => _valueChangedEvents.Clear();

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterScene(IEvent e) => LoadRedPoint(((EnterGameContext)e.GetContext()!).Data.RedPointMap);

    /// <summary>The dot need not exist yet.</summary>
    public void AddValueChangedListener(string badgeId, Action<int> callback)
    {
        CheckId(badgeId);
        _valueChangedEvents[badgeId] = _valueChangedEvents.GetValueOrDefault(badgeId) + callback;
    }

    public void RemoveValueChangedListener(string badgeId, Action<int> callback)
    {
        CheckId(badgeId);
        _valueChangedEvents[badgeId] = _valueChangedEvents.GetValueOrDefault(badgeId) - callback;
    }

    /// <summary>The dot is to be seen while this is above 0.</summary>
    public int GetValue(string badgeId)
    {
        CheckId(badgeId);
        return (Tree.GetNode(badgeId) ?? throw new KeyNotFoundException(badgeId)).GetValue();
    }

    /// <summary>What only the server knows of.</summary>
    public void LoadRedPoint(IEnumerable<KeyValuePair<int, RedPointInfo>> redPointMap)
    {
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
                Tree.CreateNode(badgeId).SetRawValue(info.HasRedPoint ? 1 : 0);
            else
                Logger.Warning(LogTagDef.Game, "Unhandled RedPointType: {0}", (RedPointType)type);
        }
    }

    private void CreateAllFixedBadges()
    {
        Tree = new();
        Tree.OnValueChange += (badgeId, value) => _valueChangedEvents.GetValueOrDefault(badgeId)?.Invoke(value);
        foreach (string badgeId in _fixedBadges)
            Tree.CreateNode(badgeId);
        foreach (var (parent, children) in BadgeSettings.BadgeTreeConfig)
        foreach (string child in children)
            Tree.CreateNode(parent).AddChild(Tree.CreateNode(child));
    }

    private static void CheckId(string badgeId)
    {
        if (!BadgeIdDef.IsValid(badgeId))
            throw new ArgumentException($"Invalid badge Id: {badgeId ?? "null"}");
    }
}
