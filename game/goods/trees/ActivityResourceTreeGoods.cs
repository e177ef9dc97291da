/*
 * Adds one effect view to the inherited tree, created only after the base has opened, placed at
 * the scene centre offset and recycled on close.
 */
using GameEngine;
using Hotfix.Game.UI.Home;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A tree of a festival island, which always sparkles.</summary>
public sealed class ActivityResourceTreeGoods : ResourceTreeGoods
{
    private const string MaturePath = "Assets/Bundles/Effects/Prefabs/EFF_ZhiwuChengShou.prefab";

    private GoodsEffectHandPoint? _matureEffect;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        _matureEffect = await CreateSubView<GoodsEffectHandPoint>(Transform);
        _matureEffect?.SetEffectPath(MaturePath);
        _matureEffect?.SetLocalPosition(new(GoodsDef.CenterOffsetScene, 0));
        // Not awaited, so the tree finishes opening without waiting for the effect; a null sub
        // view skips it.
        _matureEffect?.ShowEffect().Forget();
        return true;
    }

    protected override bool OnClose()
    {
        _matureEffect?.Recycle();
        return base.OnClose();
    }
}
