using GameEngine;

namespace Hotfix.Game.Objects.Goods;

// What the player does with the item: taps, drags, and tools that are held over the board.
public partial class GoodsView
{
    private const float FadedAlpha = .3f;

    /// <summary>Over a cell where it may not stay.</summary>
    private static readonly Color _colorRed = new(.973f, .612f, .6f);

    /// <summary>The player drags it. No popup comes up meanwhile, because it would stand over the cell that the item has left.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>A tap, as the board tells of it.</summary>
    public async Task Click()
    {
        if (IsReady)
            await OnClick();
        else
            Logger.Info(LogTagDef.View, "Click goods view when goods not ready");
    }

    /// <summary>Overrides begin with this one: the item nods, is heard, and says what it is.</summary>
    protected virtual Task OnClick()
    {
        PlayAnimation(GoodsDef.AnimationNameClick);
        if (Entity.State == GoodsState.Unactivated)
            Screen.AddTextNotificationId("ID_TEAT_SHADOW");
        else
            GoodsViewClickTips();
        PlayClickSound();
        return Task.CompletedTask;
    }

    /// <summary>What cannot be merged, such as a tree, a bed or a site, gets no merge tip.</summary>
    protected void GoodsViewClickTips()
    {
        if (Entity.GetBooleanProperty(GoodsPropertyType.ClickTips) && Entity.GetBooleanProperty(GoodsPropertyType.IsCompose))
            Screen.AddNotification(GoodsUtils.CreateTipContextByEntity(Entity)).Forget();
    }

    protected void PlayClickSound() =>
        PlaySoundById(
            !Entity.Interactive()
                ? SoundIdDef.GoodsClick
                : Entity.GoodsType switch
                {
                    GoodsTypeDef.GoldCoin or GoodsTypeDef.Diamond => SoundIdDef.GoldOrDiamondClick,
                    GoodsTypeDef.CookBook => SoundIdDef.ClickCookBook,
                    _ => SoundIdDef.GoodsClick,
                }
        );

    public virtual Task MovingBegin()
    {
        IsHeld = true;
        HideUI();
        SetSortingLayerRecursive(OperationLayer);
        PlaySoundById(SoundIdDef.GoodsClick);
        ExecuteMovingBeginNotification();
        return Task.CompletedTask;
    }

    /// <summary>The item is held over another cell. One that brings its own ground shows by that where it lies.</summary>
    public virtual async Task Moving(Cell location)
    {
        if (HasGround)
            return;
        bool isFree = _goodsModule.PlaceableCheck(location, _size, EntityId);
        GoodsContent?.SetColor(isFree ? Color.White : _colorRed);
        await PlayGlowAnim(isFree ? GoodsDef.AnimationNameGlow : GoodsDef.AnimationNameRedGlow);
    }

    public virtual Task MovingEnd()
    {
        IsHeld = false;
        SetSortingLayerRecursive(GetGoodsLayer());
        if (!HasGround)
        {
            StopGlowAnim();
            GoodsContent?.SetColor(Color.White);
        }
        ExecuteMovingEndNotification();
        PlaySoundById(SoundIdDef.GoodsDrag);
        return Task.CompletedTask;
    }

    /// <summary>It has reached its cell after a drag or a push; popups come back there.</summary>
    public virtual Task MovingComplete() => UpdateView();

    /// <summary>Glides to the cell that it has in the rules.</summary>
    public void Push()
    {
        if (Movement?.Push(Entity.Location) == true)
            HideUI();
    }

    public void SetTilePosition(Cell location) => Movement?.SetTilePosition(location);

    /// <summary>The item's neighbours in a merge to come lean towards the cell where it would happen.</summary>
    public async Task StartMergePreview(Cell targetLocation)
    {
        if (await PlayGlowAnim(GoodsDef.AnimationNameGlow))
            GoodsContent?.PlayIconAnim(targetLocation);
    }

    public void StopMergePreview(bool immediately)
    {
        StopGlowAnim();
        GoodsContent?.StopIconAnim(immediately);
    }

    public void PlayRemovePreview() => PlayToolPreview(Entity.Removable());

    public void StopRemovePreview() => StopToolPreview(Entity.Removable());

    public void PlaySellPreview() => PlayToolPreview(Entity.CanSell());

    public void StopSellPreview() => StopToolPreview(Entity.CanSell());

    /// <summary>Castles that could take the item in light up.</summary>
    public void ExecuteMovingBeginNotification() => GameEvents.Dispatch(EventIdDef.CastleCanDevourOnDragBuilding, EntityId);

    public void ExecuteMovingEndNotification() => GameEvents.Dispatch(EventIdDef.CastleCanDevourOnDragBuildingCancel, EntityId);

    public void OnLongPressChanged(bool running)
    {
        Logger.Debug(LogTagDef.View, "OnLongPressChanged running:{0}", running);
        if (running)
            GameEvents.Dispatch(EventIdDef.PressShowHandBookInfo, Entity);
    }

    private bool HasGround => Entity.GetStringProperty(GoodsPropertyType.Ground).Length > 0;

    /// <summary>What the tool can take glows, all else fades.</summary>
    private void PlayToolPreview(bool canTake)
    {
        if (!IsReady || !Entity.Interactive())
            return;
        if (canTake)
            PlayAnimation("GoodGlow");
        else
            GoodsContent?.SetAlpha(FadedAlpha);
    }

    private void StopToolPreview(bool canTake)
    {
        if (!IsReady || !Entity.Interactive())
            return;
        if (canTake)
            GoodsContent?.StopAnimation();
        else
            GoodsContent?.SetAlpha(1);
    }
}
