using Hotfix.Game.Behaviours;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// One use of a tool, from the drag off its button to the question whether the player means it. Its button is off for as long as the tool is
/// out, so uses never overlap.
/// </summary>
/// <param name="board">Where the tool works.</param>
/// <param name="view">The tool as it is seen.</param>
/// <param name="buttonEvent">Tells the home page whether the tool is back on its button.</param>
/// <param name="check">The id of the item on a cell if the tool can take it, else 0.</param>
/// <param name="titleId">Of the question.</param>
/// <param name="questionId">Its text.</param>
public sealed class BoardTool(
    BoardScene board,
    ToolView view,
    EventIdDef buttonEvent,
    Func<Cell, ulong> check,
    string titleId,
    string questionId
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

    /// <summary>The id of the item that the player gives up. With 0 the tool is back on its button, else it still lies over the item.</summary>
    public async Task<ulong> End(DragSpawningContext drag)
    {
        ulong entityId = check(drag.MovingLocation);
        // The item may have gone or changed while the question was open.
        if (entityId != 0 && await Ask() && check(drag.MovingLocation) == entityId)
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

    private async Task<bool> Ask()
    {
        var token = board.GetDestroyCancellationToken();
        var texts = new DialogContext(LocalizationUtils.GetLocalizedText(titleId), LocalizationUtils.GetLocalizedText(questionId));
        if (await Engine.Views.View.CreateTopView<SimpleDialogPanel>(token, texts) is not { } dialog)
            return false;
        bool isConfirmed = false;
        dialog.SetCloseAnimation(true);
        dialog.SetGreenButtonClickListener(() => isConfirmed = true);
        await dialog.WaitForRecycle(token);
        return isConfirmed;
    }
}
