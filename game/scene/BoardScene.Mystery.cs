using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Scenes.Board;

// Reactions to theme tasks and to merged artworks.
public abstract partial class BoardScene
{
    /// <summary>Points at the highest item on the board from which the wanted goods can be merged.</summary>
    [Event(EventIdDef.ThemeMoveCameraToGoods)]
    public async Task OnThemeMoveCameraToGoods(IEvent e)
    {
        if (!e.TryGetContext(out int goodsId) || GetModule<GuideModule>().IsGuiding())
            return;
        _arrowItem?.Recycle();
        var lowerIds = new Dictionary<int, int>();
        GameTables.Reader.TraverseAllRecord<GoodsConf_Goods_Record>(row => lowerIds[row.Nextid] = row.Id);
        while (goodsId > 0 && lowerIds.Remove(goodsId, out goodsId))
            if (_goodsModule.FilterGoodsEntityByGoodsId(goodsId) is { } entity)
            {
                await PointAt(entity);
                return;
            }
    }

    [Event(EventIdDef.ViceIslandMergeHideUI)]
    public void OnViceIslandMergeHideUI(IEvent e)
    {
        if (e.TryGetContext<IReadOnlyCollection<GoodsEntity>>(out var merged))
            foreach (var entity in merged)
                (FindView(entity.EntityId) as ArtGoods)?.HideMaintainUI();
    }
}
