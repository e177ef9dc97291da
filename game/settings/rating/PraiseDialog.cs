/*
 * Offers up to two buttons that open a page, and leaves a reward for PraiseModule to pay out
 * later. OnOpen takes the occasion's id from the trigger's result and reads the title and text
 * from that occasion's table row. A press on either button goes through Answer, which opens the
 * address and then hands over the reward. The close button shares Choose with them, so that only
 * the first press counts.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Rating;

/// <summary>
/// Asks the player to rate the game. Only buttons that have an address are shown. Its context is the trigger that opened it.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Praise/Prefabs/PraiseDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class PraiseDialog : ChoicePanel
{
    [Component("SafeArea/ImageTitle/TextTitle")]
    public UIText TextTitle = null!;

    [Component("SafeArea/ImageStarBG/Text")]
    public UIText TextInfo = null!;

    [GameObject("SafeArea/TextThanks")]
    public SceneObject TextThanks = null!;

    [GameObject("SafeArea/ButtonScore")]
    public SceneObject ButtonScore = null!;

    [GameObject("SafeArea/ButtonMakeComplaints")]
    public SceneObject ButtonMakeComplaints = null!;

    private readonly PraiseModule _praiseModule = GetModule<PraiseModule>();

    [ComponentEvent("SafeArea/ButtonScore", ViewEventType.ButtonClick)]
    public Task OnButtonScore() => Answer(PraiseInfoDef.Score, ButtonScore, GameApp.Instance().GetReviewController().Review);

    [ComponentEvent("SafeArea/ButtonMakeComplaints", ViewEventType.ButtonClick)]
    public Task OnButtonMakeComplaintsClick() =>
        Answer(PraiseInfoDef.MakeComplaints, ButtonMakeComplaints, address => Task.FromResult(Links.Open(address)));

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => CloseDialog();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        // Without a trigger that carries a UTRPopUpPraise result there is no occasion to show, so
        // the dialog refuses to open.
        if ((context as IUniversalTrigger)?.GetResult<UTRPopUpPraise>() is not { } result)
            return false;
        var moment = _praiseModule.GetPraiseInfo(result.PraiseId).Config;
        TextTitle.SetLocalizeId(moment.Name);
        TextInfo.SetLocalizeId(moment.Describe);
        (ButtonScore.Active, ButtonMakeComplaints.Active) = (_praiseModule.CanRate, _praiseModule.CanComplain);
        TextThanks.Active = ButtonScore.Active && ButtonMakeComplaints.Active;
        return true;
    }

    /// <summary>Closes without a link or a reward, unless another button was pressed first.</summary>
    private Task CloseDialog() => Choose(() => Task.FromResult(true));

    private Task Answer(int addressId, SceneObject button, Func<string, Task> open) =>
        Choose(async () =>
        {
            // A missing row hides its button, so a press implies that the row exists.
            var row = _praiseModule.GetAddressAndRewardInfo(addressId)!;
            // Takes the button's position now, because PraiseModule starts the reward effect there
            // later, when this dialog may already be closed.
            var reward = new PraiseReward(row.Type, row.Quntity, button.Transform.Position);
            await open(row.Address);
            // Comes after the page was opened, so an exception from open leaves no reward pending.
            _praiseModule.SetReward(reward);
            return true;
        });
}
