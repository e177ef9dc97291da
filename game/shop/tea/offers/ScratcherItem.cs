/*
 * Shows a scratch card offer either with its button or as sold out, as the card's IsActive says
 * when the view opens. After that, a looped one-second timer refreshes only the time texts. A
 * click first plays a video if one is needed, marks it as watched and then raises an event that
 * carries the offer. The mark is kept in ScratcherVideo, outside this view, so it outlives the
 * view until OnOpen meets a card that waits.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop.ItemClass;

/// <summary>The scratch card in the tea shop's list: how long it still waits, or when it can be scratched again.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ManualShopContents/ScratcherContent.prefab")]
public sealed class ScratcherItem : UIItem
{
    private const string Pictures = "Assets/Bundles/UI/UIView/ManualShop/Textures/";
    private const int GuideElement = (int)GuideTipsArrowUIElement.BuyPhysicalScratchButton;

    [GameObject("EffLight")]
    public SceneObject EffLight = null!;

    [GameObject("EffSparkle")]
    public SceneObject EffSparkle = null!;

    [Component("Name")]
    public UIText Name = null!;

    [GameObject("Normal")]
    public SceneObject Normal = null!;

    [Component("Normal/Icon")]
    public UIImage Icon = null!;

    [GameObject("Normal/TimeBg")]
    public SceneObject TimeBg = null!;

    [Component("Normal/TimeBg/TimeText")]
    public UIText TimeText = null!;

    [Component("Normal/ReceiveButton")]
    public Transform ReceiveButton = null!;

    [GameObject("Normal/ReceiveButton/Caption")]
    public SceneObject Caption = null!;

    [GameObject("Normal/ReceiveButton/AdMark")]
    public SceneObject AdMark = null!;

    [SubView("Normal/ReceiveButton/AdMark/AdIcon")]
    public VideoIcon AdIcon = null!;

    [GameObject("SoldOut")]
    public SceneObject SoldOut = null!;

    [Component("SoldOut/SoldOutIcon")]
    public UIImage SoldOutIcon = null!;

    [Component("SoldOut/SoldOutTime")]
    public UIText SoldOutTime = null!;

    private ManualShopItemObj _offer = null!;

    [ComponentEvent("Normal/ReceiveButton", ViewEventType.ButtonClick)]
    public async Task OnReceiveClick()
    {
        if (ScratcherVideo.IsNeeded)
        {
            // A false result ends the click before the mark is set, so the scratch window stays
            // shut. The token ties the wait to the life of this view.
            if (!await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
                return;
            ScratcherVideo.IsWatched = true;
        }
        GameEvents.Dispatch(EventIdDef.ShowScratcherWindow, _offer);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _offer = (ManualShopItemObj)context!;
        Name.Value = LocalizationUtils.GetLocalizedText(_offer.NameLocalizeId);
        Icon.Sprite = SoldOutIcon.Sprite = LoadAsset<Sprite>(Pictures + _offer.IconPath);
        Normal.Active = EffLight.Active = EffSparkle.Active = _offer.Card.IsActive;
        SoldOut.Active = !_offer.Card.IsActive;
        // An inactive card with a running time is waiting for its next turn, so the last video no
        // longer counts for it. The reset has to come before IsNeeded is read for the button
        // below.
        if (_offer.Card is { IsActive: false, IsTimed: true })
            ScratcherVideo.IsWatched = false;
        AdMark.Active = ScratcherVideo.IsNeeded;
        Caption.Active = !AdMark.Active;
        TimeBg.Active = _offer.Card.IsTimed;
        // Fills the texts at once instead of leaving them until the timer's first tick. TimeBg
        // must be set by then, because ShowTime looks at whether it is visible.
        ShowTime();
        AttachTimer(1, ShowTime, isLooped: true);
        GetModule<GuideTipsArrowModule>().RegisterElement(GuideElement, ReceiveButton);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // Pairs with the registration in OnOpen, so that the guide arrow does not keep a button of
        // a closed view.
        GetModule<GuideTipsArrowModule>().UnRegisterElement(GuideElement);
        return base.OnClose();
    }

    /// <summary>The wait ends at midnight at the latest, when a new card is dealt.</summary>
    private void ShowTime()
    {
        // An untimed card gets the largest long, so that the minimum below falls back to midnight.
        // With 3600 seconds to midnight, a card that ends in 7200 shows 3600, one that ends in 600
        // shows 600, and an untimed one shows 3600. A passed end time gives 0, not a negative
        // number.
        long left = _offer.Card.IsTimed ? Math.Max(0, _offer.Card.EndTime - ServerClock.Now) : long.MaxValue;
        // TimeBg lies under Normal and is on only for timed cards, so a sold-out card skips this
        // text, and so does an untimed one with its huge value.
        if (TimeBg.ActiveInHierarchy)
            TimeText.Value = TimeFormatUtils.TimeStampFormat(left);
        SoldOutTime.Value = TimeFormatUtils.TimeStampFormat(Math.Min(left, ServerClock.SecondsToNextDay));
    }
}
