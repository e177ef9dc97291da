/*
 * Ties a board item to MaintainModule, which decides whether the polishing popup is up. A tap on
 * the item and the popup's callback both run the same routine. It announces the use of the kit,
 * waits for the flight and only then has Board apply the result. UpdateView settles the sparkle
 * first and the popup after it.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A treasure of Murmur Isle. From time to time it asks to be polished; the last of its chain sparkles.</summary>
public sealed class ArtGoods : GoodsView
{
    private const string CanProductEffectPath = "Assets/Bundles/Effects/Prefabs/EFF_BaoXiangLiZi.prefab";

    /// <summary>Milliseconds in which the kit flies to the treasure.</summary>
    private const int KitFlyTime = 600;

    private readonly MaintainModule _maintainModule = GetModule<MaintainModule>();
    private readonly HeadPopup<MaintainArtPopup> _maintainArtPopup;
    private readonly ItemEffect _effectHandle;
    private bool _isMaintain;

    public ArtGoods()
    {
        _maintainArtPopup = AddPopup<MaintainArtPopup>(GoodsDef.PopupOffset);
        _effectHandle = AddEffect(CanProductEffectPath, GoodsDef.CenterOffsetScene);
    }

    public void HideMaintainUI() => _maintainArtPopup.Hide();

    /// <summary>Lifts the popup above the shade of a lesson, or puts it back.</summary>
    public void ChangeGoodsHeadTipLayer(bool isReset)
    {
        // A reset puts the popup back under this view's own UIObject, otherwise it goes to the
        // canvas of the floating level; without a canvas or a loaded popup nothing moves.
        if ((isReset ? UIObject : Screen.GetCanvasByViewLevel(UILevel.FloatUIObject)) is { } canvas)
            _maintainArtPopup.View?.PlaceToParent(canvas);
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        await OnMaintainArtGoods();
    }

    protected override async Task UpdateView()
    {
        await ShowCompleteEffect();
        await OpenOrHide(_maintainModule.EntityIsMaintain(EntityId), _maintainArtPopup, OpenMaintainPopup);
    }

    /// <summary>
    /// A NextId of 0 or less counts as the end of the chain; the state must be Normal as well, or
    /// the effect is hidden.
    /// </summary>
    private Task ShowCompleteEffect() =>
        OpenOrHide(
            Entity.GetIntProperty(GoodsPropertyType.NextId) <= 0 && Entity.State == GoodsState.Normal,
            _effectHandle,
            _effectHandle.Show
        );

    private Task OpenMaintainPopup() =>
        _maintainArtPopup.Show(popup =>
        {
            popup.SetMaintainCallBack(OnMaintainArtGoods);
            ChangeGoodsHeadTipLayer(isReset: GetModule<GuideModule>().GetDoingGuideGroup() != MaintainModule.GroupId);
        });

    private async Task OnMaintainArtGoods()
    {
        // Sent for every tap, whether polishing is due or not, so it stands before the check.
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, EntityId);
        if (_isMaintain || !_maintainModule.EntityIsMaintain(EntityId))
            return;
        // Held through the wait, so a second tap during the flight cannot start another polishing.
        _isMaintain = true;
        GameEvents.Dispatch(EventIdDef.UseMaintainItem, EntityId);
        await Wait.Milliseconds(KitFlyTime, GetDestroyCancellationToken());
        Board.MaintainArtGoods(Entity);
        _isMaintain = false;
    }
}
