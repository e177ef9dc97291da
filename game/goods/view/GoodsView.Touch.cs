using GameEngine;

namespace Hotfix.Game.Objects.Goods;

// What the player does with the item: taps, drags, and tools that are held over the board.
public partial class GoodsView
{
    private const float FadedAlpha = .3f;

    /// <summary>The tint of a dragged item over a cell where it cannot be placed.</summary>
    private static readonly Color _colorRed = new(.973f, .612f, .6f);

    /// <summary>True during a drag. No popup is shown meanwhile, because it would stand over the cell that the item has left.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Called by the board scene when the item is tapped.</summary>
    public async Task Click()
    {
        if (IsReady)
            await OnClick();
        else
            Logger.Info(LogTagDef.View, "Click goods view when goods not ready");
    }

    /// <summary>Plays the click animation and sound and shows the item's tip. Overrides usually call it first.</summary>
    protected virtual Task OnClick()
    {
        PlayAnimation(GoodsDef.AnimationNameClick);
        if (Entity.State == GoodsState.Unactivated)
            Screen.AddTextNotificationId("ID_TEAT_SHADOW");
        else if (Entity.GoodsType == GoodsTypeDef.UniversalCrystal)
            Screen.AddTextNotificationId("ID_HINT_pearl");
        else if (!IsTakenByTap)
            GoodsViewClickTips();
        PlayClickSound();
        return Task.CompletedTask;
    }

    /// <summary>Whether a tap takes the item off the board at once. A tip about merging would come too late then.</summary>
    protected virtual bool IsTakenByTap => false;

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

    /// <summary>The dragged item has reached another cell. An item with its own ground needs no plate to show its cell.</summary>
    public virtual async Task Moving(Cell location)
    {
        if (HasGround)
            return;
        bool isFree = Board.PlaceableCheck(location, _size, EntityId);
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

    /// <summary>Called when the item has reached its cell after a drag or a push, to show its popups again.</summary>
    public virtual Task MovingComplete() => UpdateView();

    /// <summary>Glides to the cell that the entity has now.</summary>
    public void Push()
    {
        if (Movement?.Push(Entity.Location) == true)
            HideUI();
    }

    public void SetTilePosition(Cell location) => Movement?.SetTilePosition(location);

    /// <summary>Makes the item lean towards the cell where a drop would merge it.</summary>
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

    /// <summary>Tells the castles of the drag, so that those which accept the item light up.</summary>
    public void ExecuteMovingBeginNotification() => GameEvents.Dispatch(EventIdDef.CastleCanDevourOnDragBuilding, EntityId);

    public void ExecuteMovingEndNotification() => GameEvents.Dispatch(EventIdDef.CastleCanDevourOnDragBuildingCancel, EntityId);

    public void OnLongPressChanged(bool running)
    {
        Logger.Debug(LogTagDef.View, "OnLongPressChanged running:{0}", running);
        if (running)
            GameEvents.Dispatch(EventIdDef.PressShowHandBookInfo, Entity);
    }

    private bool HasGround => Entity.GetStringProperty(GoodsPropertyType.Ground).Length > 0;

    /// <summary>Items that the tool applies to glow; all others fade.</summary>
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
        if (!canTake)
        {
            GoodsContent?.SetAlpha(1);
            return;
        }
        GoodsContent?.StopAnimation();
        PlayIdleAnimation();
    }
}
