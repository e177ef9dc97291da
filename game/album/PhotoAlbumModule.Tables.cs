using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.Modules;

// The album's layout from the tables: the entries with their chains, and the tabs of each island.
public sealed partial class PhotoAlbumModule
{
    private readonly List<HandbookConf_Handbook_Record> _handBook = [];
    private readonly List<HandbookConf_Scene_Record> _handScene = [];

    /// <summary>The chain of each entry, lowest goods first.</summary>
    private readonly OrderedDictionary<int, List<int>> _goodsList = [];

    /// <summary>The entries on each tab of the island that was entered last, by album type, in the order of the tabs.</summary>
    private readonly OrderedDictionary<int, List<int>> _items = [];
    private readonly List<int> _npcPhotoAlbumIds = [];

    protected override void OnActivate()
    {
        ReadHandBookSceneConfig();
        ReadHandBookConfig();
        SetInitState();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (e.TryGetContext(out int sceneId))
            SetItemsInHandBook(sceneId);
        MeetItemsOnBoard();
    }

    public IReadOnlyList<HandbookConf_Handbook_Record> GetHandBookInfos() => _handBook;

    public IReadOnlyList<HandbookConf_Scene_Record> GetHandBookInScene() => _handScene;

    public HandbookConf_Handbook_Record? GetHandBookInfo(int id) => _handBook.Find(row => row.Id == id);

    /// <summary>The chain of an entry. Callers must not change the list; <see cref="GetGoodsId"/> gives a copy.</summary>
    public List<int> GetGoodsList(int id) => _goodsList.GetValueOrDefault(id) ?? [];

    /// <summary>The chain of an entry as a new list.</summary>
    public List<int> GetGoodsId(int id) => [.. GetGoodsList(id)];

    /// <summary>What an entry's page shows. At home, that of a festival island has no gaps, because nobody can fill them there.</summary>
    public List<int> GetPhotos(int id) =>
        GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId && _handScene.Exists(row => row.Id == id && IsFestivalFind(row))
            ? GetGoodsId(id).FindAll(IsMet)
            : GetGoodsId(id);

    /// <summary>The chain that holds the goods; null for goods that are not in the album.</summary>
    public List<int>? FindGoodsIdList(int goodsId) => _goodsList.Values.FirstOrDefault(chain => chain.Contains(goodsId))?.ToList();

    public int GetGoodsIndexInPath(int id, List<int> idList) => idList.IndexOf(id);

    public int GetLastId(List<int> goodsIds) => goodsIds.LastOrDefault();

    /// <summary>Rebuilds the map of tabs for an island. The main island also shows the finds of festival islands, which close for good.</summary>
    public void SetItemsInHandBook(int scene)
    {
        _items.Clear();
        var rows = _handScene.Where(row => row.Scene == scene || scene == SceneDef.MainSceneId && IsFestivalFind(row));
        foreach (var tab in rows.GroupBy(row => row.Scene == scene ? row.Type : GetHomeTab(row.Type), row => row.Id))
            _items[tab.Key] = [.. tab];
        if (_items.TryGetValue((int)PhotoAlbumType.Npc, out var islanders))
            _npcPhotoAlbumIds.AddRange([.. islanders.Except(_npcPhotoAlbumIds)]);
    }

    public IReadOnlyDictionary<int, List<int>> GetOpenTabInfo() => _items;

    public bool JudgeTab(int index) => _items.ContainsKey(index);

    public int GetDefaultPageIndex() => _items.Keys.Append((int)PhotoAlbumType.Activity).Min();

    public List<int> GetTabsType(int scene) => [.. _handScene.Where(row => row.Scene == scene).Select(row => row.Type).Distinct()];

    /// <summary>The islanders' entries of all islands that the player has entered.</summary>
    public List<int> GetNpcPhotoAlbumIds() => _npcPhotoAlbumIds;

    private bool IsFestivalFind(HandbookConf_Scene_Record row) => SceneDef.IsActivityScene(row.Scene) && GetGoodsList(row.Id).Exists(IsMet);

    /// <summary>The main island's tab for an entry of a festival island.</summary>
    private static int GetHomeTab(int type) =>
        (int)(type == (int)PhotoAlbumType.ActBox ? PhotoAlbumType.TreasureChest : PhotoAlbumType.Building);

    private void ReadHandBookSceneConfig()
    {
        _handScene.Clear();
        GameTables.Reader.TraverseAllRecord<HandbookConf_Scene_Record>(_handScene.Add);
    }

    private void ReadHandBookConfig()
    {
        _handBook.Clear();
        GameTables.Reader.TraverseAllRecord<HandbookConf_Handbook_Record>(_handBook.Add);
    }

    /// <summary>Builds the chain of each entry and a record for each of its goods.</summary>
    private void SetInitState()
    {
        _goodsInfo.Clear();
        _goodsList.Clear();
        _handBook.ForEach(ReadEntry);
    }

    /// <summary>A chain is written "goods_reward|goods_reward". Faulty items are left out, so every goods of a chain has a record.</summary>
    private void ReadEntry(HandbookConf_Handbook_Record entry)
    {
        var albumType = (PhotoAlbumType)(_handScene.Find(row => row.Id == entry.Id)?.Type ?? 0);
        var chain = _goodsList[entry.Id] = [];
        foreach (string item in entry.Prop.Split('|'))
        {
            if (item.Split('_') is not [var idText, var rewardText])
                Logger.Error(LogTagDef.Config, "PhotoAlbumModule cannot parse idReward! IdRewardStr is {0}", item);
            else if (TableNumber.Whole(idText) is not { } goodsId)
                Logger.Error(LogTagDef.Config, "PhotoAlbumModule cannot get goodsId! IdRewardStr is {0}", item);
            else if (TableNumber.Whole(rewardText) is not { } reward)
                Logger.Error(LogTagDef.Config, "PhotoAlbumModule cannot get reward! IdRewardStr is {0}", item);
            else if (GoodsUtils.GetGoodsConfig(goodsId) is { } config)
            {
                _goodsInfo.TryAdd(goodsId, new(config, (int)State.UnClaimable, reward, albumType));
                chain.Add(goodsId);
            }
        }
    }
}
