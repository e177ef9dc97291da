namespace Hotfix.Game.Modules;

/// <summary>One kind of item that is opened with a video.</summary>
public sealed class AdGoodsInfo(int goodsId)
{
    public int GoodsId => goodsId;

    /// <summary>How many are on the board.</summary>
    public int Count { get; set; }

    /// <summary>The server time at which the last one left the board.</summary>
    public long ReceiveStamp { get; set; }
}
