using Hotfix.Game.Behaviours;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// Runs one use of a tool, from the drag off its button to the confirmation dialog. The button is disabled while the tool is out, so uses
/// never overlap.
/// </summary>
/// <param name="board">The scene in which the tool is used.</param>
/// <param name="view">The tool's view.</param>
/// <param name="buttonEvent">Tells the home page whether the tool is back on its button.</param>
/// <param name="check">The id of the item on a cell if the tool can take it, else 0.</param>
/// <param name="titleId">The text id of the dialog's title.</param>
/// <param name="questionId">The text id of the dialog's question.</param>
/// <param name="describe">What stands above the question about the item with this id.</param>
public sealed class BoardTool(
    BoardScene board,
    ToolView view,
    EventIdDef buttonEvent,
    Func<Cell, ulong> check,
    string titleId,
    string questionId,
    Func<ulong, string> describe
)
{
    public ToolView View => view;

    public async Task Begin(DragSpawningContext drag)
    {
        GameEvents.Dispatch(buttonEvent, false);
        view.PlaceToParent(board.GoodsLayer, worldPositionStays: false);
        view.PlayIdleAnim();
        view.PlaySoundById(SoundIdDef.GoodsRemoveBegin);
        await Update(drag);
    }

    public Task Update(DragSpawningContext drag)
    {
        view.SetLocalPosition(drag.EndPoint);
        return view.PlayGlowAnim(check(drag.MovingLocation) != 0 ? GoodsDef.AnimationNameGlow : GoodsDef.AnimationNameRedGlow);
    }

    /// <summary>
    /// Returns the entity id of the confirmed item, and leaves the tool over it. Otherwise returns 0 and puts the tool away.
    /// </summary>
    public async Task<ulong> End(DragSpawningContext drag)
    {
        ulong entityId = check(drag.MovingLocation);
        // The item may have gone or changed while the question was open.
        if (entityId != 0 && await Ask(entityId) && check(drag.MovingLocation) == entityId)
            return entityId;
        Reset();
        return 0;
    }

    public void Reset()
    {
        view.StopGlowAnim();
        view.StopAnim();
        view.PlaceToParent(board.CacheLayer, worldPositionStays: false);
        GameEvents.Dispatch(buttonEvent, true);
    }

    private async Task<bool> Ask(ulong entityId)
    {
        var token = board.GetDestroyCancellationToken();
        string question = $"{describe(entityId)}\n{LocalizationUtils.GetLocalizedText(questionId)}";
        var texts = new DialogContext(LocalizationUtils.GetLocalizedText(titleId), question);
        if (await Engine.Views.View.CreateTopView<SimpleDialogPanel>(token, texts) is not { } dialog)
            return false;
        bool isConfirmed = false;
        dialog.SetCloseAnimation(true);
        dialog.SetGreenButtonClickListener(() => isConfirmed = true);
        await dialog.WaitForRecycle(token);
        return isConfirmed;
    }
}
