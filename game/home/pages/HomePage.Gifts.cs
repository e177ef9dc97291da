/*
 * Shows the gift packs that are open on the current island and the daily gift beside them.
 * InitGift builds the packs when the page opens, and the CreatGiftContent event adds later ones
 * through the same CreatGiftContent, which also retires packs that have run out. SetTime runs once
 * after InitGift and then on the page's looped timer, and it alone decides whether the daily gift
 * shows and where. HasGifts gates each of these paths.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// Gift packs at the edge of the island, and the gift of the day with its countdown.
public abstract partial class HomePage
{
    [GameObject("PanelBG/PanelGift/DailyGiftContent")]
    public SceneObject DailyGiftContent = null!;

    [Component("PanelBG/PanelGift/DailyGiftContent/ImageBG/TimeBG/TimeContent/Text")]
    public UIText DailyGiftTime = null!;

    [Component("PanelBG/PanelGift/ScrollView/Viewport/ObjectGroup")]
    public Transform PanelGiftContent = null!;

    private readonly DailyGiftModule _dailyGiftModule = GetModule<DailyGiftModule>();
    private readonly TimeLimitGiftModule _timeLimitGiftModule = GetModule<TimeLimitGiftModule>();

    private static bool HasGifts => TimeLimitGiftModule.IsEnabled;

    [Event(EventIdDef.CreatGiftContent)]
    public async Task CreatGiftContentEvent(IEvent e)
    {
        if (HasGifts && e.TryGetContext<TimeLimitGiftObj>(out var gift))
            await CreatGiftContent(gift);
    }

    private async Task InitGift()
    {
        if (!HasGifts)
            return;
        // ContentBtn belongs to the module and not to the page, so it is emptied before this page
        // creates its own buttons.
        _timeLimitGiftModule.ContentBtn.Clear();
        // The copy is needed because CreatGiftContent may remove an expired gift while the loop
        // runs. Awaiting each pack in turn keeps the buttons in the order of the list.
        foreach (var gift in _timeLimitGiftModule.TimeLimitGiftDic.Values.Where(gift => gift.State == GiftState.Open).ToList())
            await CreatGiftContent(gift);
    }

    private async Task CreatGiftContent(TimeLimitGiftObj gift)
    {
        if (gift.GiftClass == TimeLimitGiftClass.OnceGift || !SceneUtils.CheckSceneIdIn(gift.GiftScene, SceneModule.CurrentSceneId))
            return;
        // A gift with 0 left is ended and removed here instead of getting a button; with 1 left it
        // still gets one.
        if (gift.LeftTime < 1)
        {
            _timeLimitGiftModule.GiftOver(gift.GiftId);
            _timeLimitGiftModule.RemoveGift(gift.GiftId);
            return;
        }
        if (
            await CreateSubView<TimeLimitGiftContent>(PanelGiftContent, $"{PathDef.TimeLimitGiftPrefabDir}{gift.Icon}", context: gift)
            is not { } button
        )
            return;
        // Placed last once loaded, so packs line up in the order in which they finish loading.
        button.SetAsLastSibling();
        _timeLimitGiftModule.AddContentBtn(gift.GiftId);
    }

    /// <summary>Updates the daily gift's button and countdown; called every second.</summary>
    private void SetTime()
    {
        // With a disappear time of 1000 and a clock at 940, left is 60. At 0 the gift still shows;
        // at -1 it is hidden.
        long left = _dailyGiftModule.GetDisappearTime() - ServerClock.Now;
        if (!HasGifts || !_dailyGiftModule.DailyGiftAvailable() || left < 0)
        {
            DailyGiftDisable();
            return;
        }
        DailyGiftEnable();
        DailyGiftTime.Value = TimeFormatUtils.TimeStampFormatCommon(left);
    }

    private void DailyGiftEnable()
    {
        // Set again at each tick, so the gift moves from -53 to -154 within a second of the first
        // pack's arrival, and back when the last one is gone.
        DailyGiftContent.Transform.LocalPosition = new(PanelGiftContent.ChildCount == 0 ? -53 : -154, -50, 0); // beside the packs
        DailyGiftContent.Active = true;
    }

    private void DailyGiftDisable() => DailyGiftContent.Active = false;
}
