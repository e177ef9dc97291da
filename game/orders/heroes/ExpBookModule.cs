using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// Holds the almanacs (experience books) that the player has collected and spends them on heroes. They are saved with the main island.
/// </summary>
public sealed class ExpBookModule : ModuleBase, ISavesState
{
    private readonly Dictionary<int, ExpBook> _heroExpBooks = [];

    /// <summary>Books spent but not yet reported as an action record. A long press is reported once, when it ends.</summary>
    private (int NpcId, int BookId, int Count) _run;

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded is { FirstLoad: true, Data.SceneId: SceneDef.MainSceneId })
            InitExpBookByServer(loaded.Data.ExpBooks);
    }

    public void Save(SetData state) => state.Scene.ExpBooks.Add(GetAllExpBookToServer());

    public void AddExpBook(int bookId, int num)
    {
        GetOrAdd(bookId).AddBookNum(num);
        GameEvents.Dispatch(EventIdDef.HeroExpBookChange);
    }

    public ExpBook? GetExpBook(int bookId) => _heroExpBooks.GetValueOrDefault(bookId);

    /// <summary>Counts by book id, also those that are 0; empty away from the main island.</summary>
    public Dictionary<int, int> GetAllExpBookToServer() =>
        GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId
            ? _heroExpBooks.Values.ToDictionary(book => book.BookId, book => book.GetBookNum())
            : [];

    public bool IsBadgeShow() => _heroExpBooks.Values.Any(book => book.GetBookNum() > 0);

    /// <summary>
    /// A tap spends one book and reports it. Each tick of a long press spends one; the release, or a tick without books, reports the whole
    /// run and spends none. Returns false when nothing was spent or reported. A level-up may re-enter this method.
    /// </summary>
    public bool AddHeroExp(int npcId, int bookId, bool isLongPress)
    {
        if (GetModule<HeroModule>().TryGetHeroEntity(npcId) is not { } hero || GetExpBook(bookId) is not { } book)
            return false;
        if (_run.NpcId != npcId || _run.BookId != bookId)
            ReportRun();
        if (book.GetBookNum() < 1 || _run.Count > 0 && !isLongPress)
            return ReportRun();
        // The run grows first, because a level-up ends the long press, and with it the run, before AddExp returns.
        _run = (npcId, bookId, _run.Count + 1);
        hero.AddExp(ExpBookUtil.GetBookExp(npcId, bookId));
        book.AddBookNum(-1);
        if (!isLongPress)
            ReportRun();
        return true;
    }

    /// <summary>Reports the books spent since the last report, under the hero who got them. Returns false when there are none.</summary>
    public bool ReportRun()
    {
        var (npcId, bookId, count) = _run;
        if (count == 0)
            return false;
        _run = default;
        SendExpUseAction(npcId, bookId, count);
        return true;
    }

    private void SendExpUseAction(int npcId, int bookId, int useNum)
    {
        var record = new PARHeroLevelUp
        {
            BookId = bookId,
            UseNum = useNum,
            BookCount = _heroExpBooks[bookId].GetBookNum(),
            HeroId = npcId,
            Hero = GetModule<HeroModule>().ExportHero(npcId),
        };
        GetModule<PlayerActionReportModule>().AddActionRecord(record);
        GameEvents.Dispatch(EventIdDef.HeroExpBookChange);
    }

    private void InitExpBookByServer(IReadOnlyDictionary<int, int> books)
    {
        _heroExpBooks.Clear();
        foreach (var (bookId, count) in books)
            GetOrAdd(bookId).SetBookNum(count);
        GameEvents.Dispatch(EventIdDef.HeroExpBookChange);
    }

    private ExpBook GetOrAdd(int bookId) => GetExpBook(bookId) ?? (_heroExpBooks[bookId] = new(bookId));

    /// <summary>One kind of almanac and how many the player has.</summary>
    public sealed class ExpBook(int bookId)
    {
        private int _bookNum;

        public int BookId { get; } = bookId;

        public int GetBookNum() => _bookNum;

        public void SetBookNum(int num) => _bookNum = num;

        public void AddBookNum(int num) => _bookNum += num;
    }
}
