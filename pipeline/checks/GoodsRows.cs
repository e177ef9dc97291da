using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;

namespace ContentBuild.Checks;

internal static class GoodsRows
{
    public static GoodsTypeDef Kind(this GoodsConf_Goods_Record goods) => (GoodsTypeDef)goods.GoodType;

    /// <summary>A merge gives the next goods; only 1 says so.</summary>
    public static bool Merges(this GoodsConf_Goods_Record goods) => goods.Compoes == 1;

    public static bool BelongsTo(this GoodsConf_Goods_Record goods, int island) => CellText.Ids(goods.Scene, '_').Contains(island);
}
