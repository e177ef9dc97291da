using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Bursts, rising numbers and flying goods. They only show changes that the rules have made already.</summary>
public abstract partial class BoardScene
{
    /// <summary>Milliseconds between the numbers that rise from one item.</summary>
    private const int ResourceAddInterval = 100;

    /// <summary>Numbers of a large item rise from its middle.</summary>
    private static readonly Vector3 _largeItemShift = new(1.3f, 1, 0);

    /// <summary>Seconds after which a number or a sign has faded enough for the next one.</summary>
    private const float NumberSeconds = .75f,
        SuperMergeSeconds = 1.25f,
        LevelUpSeconds = 1.8f;

    private static readonly Vector2 _numberSize = new(1.9f, .75f),
        _superMergeSize = new(4, 4),
        _levelUpSize = new(5, 2);

    private readonly SignQueue _signs = new();

    [Event(EventIdDef.MergeAppearEffect)]
    public Task OnMergeAppearEffect(IEvent e) => PlayEffect(_goodsAppearEffect, e);

    [Event(EventIdDef.MergeDisappearEffect)]
    public Task OnMergeDisappearEffect(IEvent e) => PlayEffect(_goodsDisappearEffect, e);

    [Event(EventIdDef.FogDisappearEffect)]
    public Task OnFogDisappearEffect(IEvent e) => PlayEffect(_fogDisappearEffect, e);

    /// <summary>
    /// Shows the numbers that rise from items. Their positions are read at once, because the items may be gone after the delay.
    /// </summary>
    [Event(EventIdDef.ResourceAddEffect)]
    public async Task OnResourceAddEffect(IEvent e)
    {
        if (!e.TryGetContext<ResourceAddEventContext>(out var added))
            return;
        var anchors = new List<Vector3>();
        foreach (var item in added.ResourceAddContexts)
        {
            if (GoodsModule.GetGoods(item.EntityId) is not { } entity)
            {
                Logger.Warning(LogTagDef.View, "PlayResourceAddEffect Try get entity:{0}, entity is not exist", item.EntityId);
                return;
            }
            bool isLarge = entity.GetIntProperty(GoodsPropertyType.Size) == 2;
            anchors.Add(GetTileWorldPosition(entity.Location) + (isLarge ? _largeItemShift : Vector3.Zero));
        }
        await Delay(added.Delay);
        await Task.WhenAll(added.ResourceAddContexts.Zip(anchors, (item, anchor) => PlayResourceAddEffect(anchor, item.ResourcesContexts)));
    }

    [Event(EventIdDef.UIResourceAddEffect)]
    public async Task OnUIResourceAddEffect(IEvent e)
    {
        if (!e.TryGetContext<UIResourceAddContext>(out var added))
            return;
        await Delay(added.Delay);
        await PlayResourceAddEffect(added.Pos, added.ResourcesContexts);
    }

    /// <summary>
    /// Moves the camera to a hall that has gained a level, and shows its upgrade effect and popup. One merge may give two levels.
    /// </summary>
    [Event(EventIdDef.LevelUpEffect)]
    public async Task OnLevelUpEffect(IEvent e)
    {
        if (!e.TryGetContext<LevelUpContext>(out var risen) || FindView(risen.EntityId) is not ExhibitionGoods hall)
            return;
        MoveCameraTo(hall.GetTransformPosition(), SlowDeceleration);
        await Delay(1500);
        await Delay((int)(_signs.Book(hall.GetTransformPosition(), _levelUpSize, LevelUpSeconds) * 1000));
        hall.PlayUpgradeEffect();
        if (await CreateSubView<LevelUpPopup>(UIObject, risen) is not { } popup)
            return;
        popup.SetPanelPosition(hall.GetTransformPosition(), GoodsDef.PopupOffsetHigh);
        await Wait.Seconds(popup.GetClipLength(), GetDestroyCancellationToken());
        popup.Recycle();
    }

    [Event(EventIdDef.SuperMergeEffect)]
    public async Task OnSuperMergeEffect(IEvent e)
    {
        if (
            !e.TryGetContext<SuperMergeContext>(out var merge)
            || merge.SuperMergeType == SuperMergeType.SuperMergeNone
            || _superMergePopup == null
        )
            return;
        _signs.Book(GetTileWorldPosition(merge.Location), _superMergeSize, merge.Delay / 1000f + SuperMergeSeconds);
        await Delay(merge.Delay);
        _superMergePopup.SetPanelPosition(GetTileWorldPosition(merge.Location), GoodsDef.PopupOffset);
        _superMergePopup.SetSuperMergeType(merge.SuperMergeType);
        _superMergePopup.SetVisible(true);
        await Wait.Seconds(_superMergePopup.GetClipLength(), GetDestroyCancellationToken());
        _superMergePopup.SetVisible(false);
    }

    /// <summary>Plays the opening effect in place of an emptied box, whose entity has been removed already.</summary>
    [Event(EventIdDef.GoodsBoxOpened)]
    public async Task OnGoodsBoxOpened(IEvent e)
    {
        if (!e.TryGetContext<GoodsEntity>(out var box) || GoodsModule.GetGoods(box.EntityId) != null)
            return;
        if (await CreateSubView<BoxOpenEffect>(GoodsLayer) is { } effect)
            await effect.Play(box);
    }

    /// <summary>Flies all goods of a drop to their cells at the same time.</summary>
    [Event(EventIdDef.DropGoodsEffect)]
    public async Task OnDropGoodsEffect(IEvent e)
    {
        if (!e.TryGetContext<DropGoodsContext>(out var drop))
            return;
        await Delay(drop.Delay);
        await Task.WhenAll(drop.GoodsIds.Zip(drop.Targets, (goodsId, target) => PlayDropGoodsEffect(goodsId, drop.StartLocation, target)));
    }

    /// <summary>Shows one rising number for each resource, one after another at the same position.</summary>
    public async Task PlayResourceAddEffect(Vector3 worldPosition, IReadOnlyList<ResourcesContext> resources)
    {
        for (int i = 0; i < resources.Count; i++)
        {
            await Delay(i * ResourceAddInterval);
            await PlayResourceAddEffect(worldPosition, resources[i]);
        }
    }

    private async Task PlayResourceAddEffect(Vector3 worldPosition, ResourcesContext resource)
    {
        await Delay((int)(_signs.Book(worldPosition, _numberSize, NumberSeconds) * 1000));
        if (await Rent(_resourceAddPopups, UIObject) is not { } popup)
            return;
        popup.SetAddCount(resource.ResourcesCount);
        popup.SetResourceType(resource.ResourceType);
        popup.SetPanelPosition(worldPosition, GoodsDef.PopupOffset);
        await Wait.Seconds(popup.GetClipLength(), GetDestroyCancellationToken());
        Return(_resourceAddPopups, popup);
    }

    private async Task PlayDropGoodsEffect(int goodsId, Cell start, Cell target)
    {
        if (await Rent(_flyGoodsEffects, GoodsLayer) is not { } effect)
            return;
        effect.SetLocalPosition(new(TilesUtils.GetTileOrigin(start), 0));
        effect.SetGoodsId(goodsId);
        await effect.Play(target);
        Return(_flyGoodsEffects, effect);
    }

    private async Task PlayEffect(EffectView? effect, IEvent e)
    {
        if (!e.TryGetContext<EffectViewEventContext>(out var at) || effect == null)
            return;
        await Delay(at.Delay);
        effect.SetLocalPosition(new(at.Position, 0));
        effect.PlayEffect();
    }
}
