using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>
/// One kind of almanac in the grid. A tap uses one book; a long press uses books until it ends, they run out or the hero levels up.
/// </summary>
public sealed class ExpBookItem : UIItem
{
    [Component("ImageBG/Icon")]
    public UIImage Icon = null!;

    [Component("ImageBG/Value")]
    public UIText Value = null!;

    [Component("ImageBG/Name")]
    public UIText Name = null!;

    [Component("ImageBG")]
    public LongPress Press = null!;

    private readonly ExpBookModule _expBookModule = GetModule<ExpBookModule>();
    private ExpBookModule.ExpBook _book = null!;
    private int _npcId;
    private bool _isUpgradeMax;
    private Action<bool>? _action;

    public Transform GetItemTransform() => Press.Transform;

    /// <summary>The listener is called after each use, with true when a book was used and more are left.</summary>
    public void SetOnClickListener(Action<bool> listener) => _action = listener;

    [ComponentEvent("ImageBG", ViewEventType.ButtonClick)]
    public void OnBtnClick() => UseExpBook(isLongPress: false);

    [Event(EventIdDef.NpcUpgrade)]
    public void OnHeroUpgrade(IEvent e)
    {
        if (!e.TryGetContext<HeroUpgradeContext>(out var upgrade))
            return;
        CheckLevelUpgrade(upgrade.Level);
        Press.LongPressEnd();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not ExpBookItemContext offer)
        {
            Logger.Error(LogTagDef.View, "ExpBookItem OnOpen invalid context!");
            return Task.FromResult(false);
        }
        if (_expBookModule.GetExpBook(offer.ExpBookId) is not { } book)
            return Task.FromResult(false);
        (_npcId, _book) = (offer.NpcId, book);
        Icon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(book.BookId));
        Name.Value = GoodsUtils.GetGoodsName(book.BookId);
        Press.OnLongPress.Add(() => UseExpBook(isLongPress: true));
        Press.OnLongPressEnd.Add(() => _expBookModule.ReportRun());
        RefreshBookNum();
        CheckLevelUpgrade(offer.NpcLevel);
        return base.OnOpen(context);
    }

    /// <summary>Ends a running long press, because the list reuses the cell's object for another almanac.</summary>
    protected override bool OnClose()
    {
        Press.RemoveAllListeners();
        Press.ClearData();
        _expBookModule.ReportRun();
        return base.OnClose();
    }

    private void UseExpBook(bool isLongPress)
    {
        if (_isUpgradeMax)
            return;
        bool isRead = _expBookModule.AddHeroExp(_npcId, _book.BookId, isLongPress);
        bool hasMore = RefreshBookNum() > 0;
        if (!hasMore)
            _expBookModule.ReportRun();
        GameEvents.Dispatch(EventIdDef.GuideStepComplete);
        _action?.Invoke(isRead && hasMore);
    }

    private int RefreshBookNum()
    {
        int count = _book.GetBookNum();
        Value.Value = count > 1 ? count.ToString() : "";
        return count;
    }

    private void CheckLevelUpgrade(int level) => _isUpgradeMax |= NpcUtils.GetLevelRecord(level) is { Exp: 0 };
}
