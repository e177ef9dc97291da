using System.Globalization;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Common.Utils;

/// <summary>Look-ups in the goods table and small rules that all items share. Unknown goods give empty results.</summary>
public static partial class GoodsUtils
{
    /// <summary>The exponent is single precision on purpose: a double would round some prices differently.</summary>
    private const float WaitPriceExponent = .885f;

    public static GoodsConf_Goods_Record? GetGoodsConfig(int goodsId) => GameTables.Reader.GetRecord<GoodsConf_Goods_Record>("Id", goodsId);

    public static GoodsTypeDef GetGoodsType(int goodsId) => (GoodsTypeDef)(GetGoodsConfig(goodsId)?.GoodType ?? 0);

    public static string GetGoodsName(int goodsId) =>
        GetGoodsConfig(goodsId) is { } row ? LocalizationUtils.GetLocalizedText(row.Name) : "";

    /// <summary>Whether a small item can hardly be seen on the cell behind the goods.</summary>
    public static bool HidesWhatIsBehind(int goodsId) =>
        GameTables.Reader.TryGetRecord<GoodsConf_BoardSize_Record>("Id", goodsId, out var row) && row.Hides == 1;

    public static bool NeedShowChain(int goodsId) => GetGoodsConfig(goodsId) is { Chain: > 0 };

    /// <summary>The item's picture, relative to <see cref="PathDef.ObjectsDir"/>.</summary>
    public static string GetGoodsResources(int goodsId) => GetGoodsConfig(goodsId)?.Resource ?? "";

    /// <summary>The asset path of the item's picture.</summary>
    public static string GetGoodsResourcesPath(int goodsId) => PathUtils.Combine(PathDef.ObjectsDir, GetGoodsResources(goodsId));

    /// <summary>The picture of a crop that grows.</summary>
    public static string GetGrowingResourcesPath(int goodsId) =>
        PathUtils.Combine(PathDef.ObjectsDir, GetGoodsConfig(goodsId)?.GrowingResource ?? "");

    /// <summary>The islands where the goods belong.</summary>
    public static List<int> GetGoodsSceneIds(int goodsId) => TableNumber.WholeList(GetGoodsConfig(goodsId)?.Scene ?? "", '_');

    /// <inheritdoc cref="GetGoodsSceneIds"/>
    public static List<int> GetGoodsScene(int goodsId) => GetGoodsSceneIds(goodsId);

    /// <summary>Formats a cell as the server stores it, such as "3_-2".</summary>
    public static string CombinePositionToServerFormat(Cell cell) => CombinePositionToServerFormat(cell.X, cell.Y);

    public static string CombinePositionToServerFormat(int x, int y) => string.Create(CultureInfo.InvariantCulture, $"{x}_{y}");

    public static bool ParsePositionFromServerFormat(string text, out int x, out int y)
    {
        (x, y) = (0, 0);
        if (text.Split('_') is not [var first, var second])
            Logger.Error(LogTagDef.Game, "Invalid pos format from server: {0}", text);
        else if (int.TryParse(first, CultureInfo.InvariantCulture, out x) && int.TryParse(second, CultureInfo.InvariantCulture, out y))
            return true;
        else
            Logger.Error(LogTagDef.Game, "Parse pos data from server failed: {0}, exception: {1}", text, "not an integer");
        (x, y) = (0, 0);
        return false;
    }

    /// <summary>Returns the diamond price of skipping a wait of this many seconds. A short wait is free.</summary>
    public static int ExchangeTimeToDiamond(long leftTime) =>
        leftTime <= FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime)
            ? 0
            : (int)Math.Round(Math.Pow(leftTime / 60, WaitPriceExponent) + 1, MidpointRounding.AwayFromZero);
}
