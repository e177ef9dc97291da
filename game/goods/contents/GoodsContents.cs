using System.Numerics;
using GameEngine;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Chooses the view class, template, scale and position of an item's content.</summary>
public static class GoodsContents
{
    /// <summary>Higher levels are drawn larger on the board; interface icons use the same pictures at full size.</summary>
    public static float ScaleOf(int goodsId) =>
        GameTables.Reader.TryGetRecord<GoodsConf_BoardSize_Record>("Id", goodsId, out var row) ? row.Scale / 100f : 1;

    public static GoodsContentType KindOf(GoodsEntity entity)
    {
        var kind = (GoodsContentType)entity.GetIntProperty(GoodsPropertyType.PrefabType);
        if (GoodsDef.GoodsContentTypeMap.ContainsKey(kind))
            return kind;
        Logger.Warning(LogTagDef.View, "Goods {0} have the unknown PrefabType {1}", entity.GoodsId, (int)kind);
        return GoodsContentType.Image;
    }

    /// <summary>
    /// The template that the goods row names, if it exists. Most items differ only by their picture and share a default template.
    /// </summary>
    public static string TemplateOf(GoodsEntity entity, GoodsContentType kind)
    {
        string own = PathUtils.Combine(PathDef.ObjectsDir, entity.GetStringProperty(GoodsPropertyType.Prefab));
        return GameLoop.Current.Assets.Contains(own)
            ? own
            : PathDef.GoodsObjectDir
                + kind switch
                {
                    GoodsContentType.Skeleton => "FigureContent.prefab",
                    GoodsContentType.Empty => "EmptyContent.prefab",
                    _ => entity.GetIntProperty(GoodsPropertyType.Size) > 1 ? "ImageContentTwo.prefab" : "ImageContent.prefab",
                };
    }

    /// <summary>The content's position, measured from the left corner of the item's tiles.</summary>
    public static Vector2 PlaceOf(GoodsContentType kind, int size)
    {
        size = Math.Max(1, size);
        return kind switch
        {
            GoodsContentType.Image => new(TileDef.HalfTile.X * size, size > 1 ? .5f : .55f),
            GoodsContentType.Skeleton => new(TileDef.HalfTile.X * size, -.1f * size),
            _ => Vector2.Zero,
        };
    }
}
