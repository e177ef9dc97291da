using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Collects an item that the player taps. If he would lose something by that, a popup asks first, unless he has switched that off or a lesson
/// asked for the tap.
/// </summary>
public sealed class CollectTap(GoodsView item, HeadPopup<GoodsCollectConfirmPopup> question, Func<bool> collect)
{
    /// <summary>The place of the question.</summary>
    public static readonly Vector2 Offset = new(138.5f, 115);

    /// <summary>True once the item is collected; further taps are then ignored.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Whether a tap asks first.</summary>
    /// <param name="isWorthMore">The item could still be merged, or has more to give later.</param>
    public static bool Asks(bool isWorthMore) =>
        isWorthMore && HotfixApp.GetModule<SettingModule>().IsGoodsCollectOn() && !HotfixApp.GetModule<GuideModule>().IsGuiding();

    /// <param name="isWorthMore">As for <see cref="Asks"/>.</param>
    public Task AskOrCollect(bool isWorthMore)
    {
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, item.EntityId);
        if (Asks(isWorthMore))
            return question.Show(popup => popup.SetCollectCallBack(CollectAfterQuestion));
        Collect();
        return Task.CompletedTask;
    }

    private Task CollectAfterQuestion()
    {
        Collect();
        return item.Refresh();
    }

    private void Collect()
    {
        IsDone = collect();
        if (!IsDone)
            return;
        item.PlaySoundById(SoundIdDef.GoodsHarvest_2);
        item.HideUI();
        item.PlayAnimation(GoodsDef.AnimationNameDisappear);
    }
}
