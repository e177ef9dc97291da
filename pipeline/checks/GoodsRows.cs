using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;

namespace ContentBuild.Checks;

internal static class GoodsRows
{
    public static GoodsTypeDef Kind(this GoodsConf_Goods_Record goods) => (GoodsTypeDef)goods.GoodType;

    /// <summary>Whether the goods can be merged into its next goods.</summary>
    public static bool Merges(this GoodsConf_Goods_Record goods) => goods.Compoes == 1;

    public static bool BelongsTo(this GoodsConf_Goods_Record goods, int island) => CellText.Ids(goods.Scene, '_').Contains(island);
}
