namespace Hotfix.Game.Modules;

// Queries on the player's progress in a chain and on unclaimed rewards.
public sealed partial class PhotoAlbumModule
{
    /// <summary>The index of the highest goods that the player has met in this goods' chain; -1 when none is met.</summary>
    public int FindGoodsMaxIndex(int goodsId) => FindGoodsIdList(goodsId)?.FindLastIndex(IsMet) ?? -1;

    /// <summary>True while nothing of the chain of this goods is met.</summary>
    public bool JudgeCharacterInfo(int id) => FindGoodsMaxIndex(id) == -1;

    public bool IsGoodsListRecv(int goodsId) => (FindGoodsIdList(goodsId) ?? []).TrueForAll(IsReceived);

    public bool JudgeGoodsListAvailable(int goodsId) => JudgeHasReward(FindGoodsIdList(goodsId));

    /// <summary>Whether a reward waits for one of these goods.</summary>
    public bool JudgeHasReward(List<int>? ids) => ids?.Exists(IsAvailable) ?? false;

    /// <summary>The entries among these that have an unclaimed reward.</summary>
    public List<int> GetHasRewardId(List<int> ids) => ids.FindAll(id => JudgeHasReward(GetGoodsList(id)));

    /// <summary>The number of unclaimed rewards on one tab of the current island.</summary>
    public int GetCurrentNotRecvCount(int type)
    {
        if (GetModule<SceneModule>().CurrentScene is not { } island)
            return 0;
        SetItemsInHandBook(island.SceneId);
        return _items.GetValueOrDefault(type)?.SelectMany(GetGoodsList).Count(IsAvailable) ?? 0;
    }

    /// <summary>The index of an entry's last goods with an unclaimed reward; 0 when there is none, -1 for an unknown entry.</summary>
    public int GetLastRewardIndex(int id, out int allGoods)
    {
        allGoods = GetGoodsList(id).Count;
        return _goodsList.TryGetValue(id, out var chain) ? Math.Max(chain.FindLastIndex(IsAvailable), 0) : -1;
    }

    public bool CheckHasCharacter(List<int> goodsIds) => goodsIds.Exists(id => (GoodsTypeDef)GetType(id) == GoodsTypeDef.Character);

    /// <summary>A <see cref="State"/> for a whole entry: all rewards taken, under way, or nothing met. -1 for an unknown entry.</summary>
    public int GetCharacterState(int id) =>
        !_goodsList.TryGetValue(id, out var chain) ? -1
        : !chain.Exists(IsMet) ? (int)State.UnClaimable
        : chain.TrueForAll(IsReceived) ? (int)State.Received
        : (int)State.Available;

    /// <summary>The index of the last entry in the list of which any goods is met; -1 when there is none.</summary>
    public int CheckCharacterHasQuestion(List<int>? characterIdList) =>
        characterIdList?.FindLastIndex(id => GetGoodsList(id).Exists(IsMet)) ?? -1;

    /// <summary>As <see cref="CheckCharacterHasQuestion"/>, but 0 when there is none.</summary>
    public int GetNewCharacterIndex(List<int> ids) => Math.Max(CheckCharacterHasQuestion(ids), 0);

    private bool IsAvailable(int goodsId) => HasState(goodsId, State.Available);

    private bool IsReceived(int goodsId) => HasState(goodsId, State.Received);
}
