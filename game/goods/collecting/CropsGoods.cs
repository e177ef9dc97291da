using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A crop, which grows and is harvested a fixed number of times. It counts as ripe when it holds drops, not by the clock. Crops do not
/// ripen before orders are unlocked.
/// </summary>
public sealed class CropsGoods : GoodsView
{
    private const string GrowingPath = "Assets/Bundles/Effects/Prefabs/EFF_ZhiwuShengZhang.prefab";
    private const string MaturePath = "Assets/Bundles/Effects/Prefabs/EFF_ZhiwuChengShou.prefab";

    private readonly UiBlockingModule _blockingModule = GetModule<UiBlockingModule>();
    private readonly HeadPopup<AdPopupV1> _adPopupV1;
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;
    private readonly HeadPopup<CropHarvestingPopup> _cropHarvestingPopup;
    private GoodsEffectHandPoint? _growingEffect,
        _matureEffect;
    private GameTimer? _timer;

    /// <summary>Whether the current picture is the ripe one; null before the first picture is set.</summary>
    private bool? _looksRipe;

    public CropsGoods()
    {
        _adPopupV1 = AddPopup<AdPopupV1>(GoodsDef.CenterOffset);
        _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset);
        _cropHarvestingPopup = AddPopup<CropHarvestingPopup>(GoodsDef.PopupOffset, isHigh: true);
    }

    /// <summary>Orders count as unlocked when the lock table has no row for them.</summary>
    private bool IsUnlocked => _blockingModule.GetLockState(UiBlockType.OrderUi)?.IsUnLocked() != false;

    [Event(EventIdDef.UiBlockUnlocked)]
    public Task OnUiUnlocked(IEvent e) =>
        e.TryGetContext<UiBlockType>(out var unlocked) && unlocked == UiBlockType.OrderUi ? UpdateView() : Task.CompletedTask;

    /// <summary>Moves the harvest popup above the shade of a lesson, or back to its own canvas.</summary>
    public void ChangeGoodsHeadTipLayer(bool isReset)
    {
        if ((isReset ? UIObject : Screen.GetCanvasByViewLevel(UILevel.FloatUIObject)) is { } canvas)
            _goodsShowDropPopup.View?.PlaceToParent(canvas);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        _growingEffect = await CreateEffect(GrowingPath);
        _matureEffect = await CreateEffect(MaturePath);
        return true;
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated || !IsUnlocked)
            return;
        if (Entity.HasDrops())
            await DropWaiting();
        else
            await CreateCropHarvest();
    }

    /// <summary>The module counts the harvest only when all drops lie on the board.</summary>
    protected override Task CountDrop()
    {
        Board.CropRipingCollection(Entity);
        return UpdateView();
    }

    protected override async Task UpdateView()
    {
        if (IsDisappearing)
            return;
        bool isTended = Entity.Interactive() && IsUnlocked;
        StartTimer(isTended);
        await Task.WhenAll(
            ShowWaiting(isTended && Entity.HasDrops(), _goodsShowDropPopup),
            OpenOrHide(isTended && !Entity.HasDrops(), _adPopupV1, UpdateAdPopup)
        );
        // The stage is read again after each wait, because the crop may ripen while a popup or a picture is loading.
        if (Entity.HasDrops())
            _cropHarvestingPopup.Hide();
        await UpdateGoodsIcon(Entity.HasDrops());
        if (Entity.Interactive())
            await AddEffect(Entity.HasDrops());
    }

    private Task CreateCropHarvest() => _cropHarvestingPopup.Show(popup => popup.RefreshUI());

    private Task UpdateAdPopup() =>
        _adPopupV1.Show(popup => popup.Refresh(new AdPopupV1Context(Entity.GetEndTime(), AdvertisingType.BuildAd)));

    /// <summary>Checks now and then once a second whether the crop has ripened.</summary>
    private void StartTimer(bool isTended)
    {
        _timer?.Cancel();
        if (!isTended || Entity.HasDrops())
            return;
        _timer = AttachTimer(1, UpdateTimer, isLooped: true);
        UpdateTimer();
    }

    private void UpdateTimer()
    {
        if (Entity.GetLeftTime() > 0)
            return;
        _timer?.Cancel();
        Board.CropRiping(Entity);
    }

    /// <summary>Swaps between the growing and the ripe picture, with a hop.</summary>
    private async Task UpdateGoodsIcon(bool isRipe)
    {
        if (GoodsContent == null || _looksRipe == isRipe)
            return;
        bool isChange = _looksRipe != null;
        _looksRipe = isRipe;
        await GoodsContent.UpdateIcon(
            isRipe ? GoodsUtils.GetGoodsResourcesPath(Entity.GoodsId) : GoodsUtils.GetGrowingResourcesPath(Entity.GoodsId)
        );
        if (isChange)
            PlayAnimation(GoodsDef.AnimationNameClick);
    }

    private Task AddEffect(bool isRipe)
    {
        (isRipe ? _growingEffect : _matureEffect)?.HideEffect();
        return (isRipe ? _matureEffect : _growingEffect)?.ShowEffect() ?? Task.CompletedTask;
    }

    private async Task<GoodsEffectHandPoint?> CreateEffect(string path)
    {
        var effect = await CreateSubView<GoodsEffectHandPoint>(Transform);
        effect?.SetEffectPath(path);
        effect?.SetLocalPosition(new(GoodsDef.CenterOffsetScene, 0));
        return effect;
    }
}
