/*
 * Turns a row's restrictions on in GuidePrepare and off in GuideStepFinish. Each helper checks its
 * own columns and does nothing when they are not set, so both directions follow the same
 * conditions. Cell bans and layer changes are also recorded in BlockModule, while the views learn
 * of changes through events. OperateGrid fills _otherBlocks, which OperateGoods reads, so the grid
 * has to be handled first.
 */
using Hotfix.Game.Modules;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>
/// Applies and undoes the locks that a step's row asks for on the board, the camera and the home page. The views carry them out on events.
/// </summary>
public sealed class GuidePreparation(GuideConf_GuideStep_Record row)
{
    private readonly BlockModule _blocks = HotfixApp.GetModule<BlockModule>();

    /// <summary>The cells of the open areas that the player may not use during the step.</summary>
    private List<Block> _otherBlocks = [];

    /// <summary>The cells that the player may use during the step.</summary>
    private List<Cell> _stateNoneChangedGrids = [];

    /// <param name="stepName">The class of the step, for the log.</param>
    public void GuidePrepare(string stepName)
    {
        OperateUI(isHide: true);
        OperateGrid(stepName);
        OperateGoods(isNormal: false);
        SetGuideGoodsLayer(isReset: false);
        SetGoodsMoveState(isReset: false);
        MoveSceneCamera();
        OperateCameraDrag(isCanDrag: false);
    }

    /// <summary>
    /// Also runs for a step that was skipped before GuidePrepare. _otherBlocks is then empty, yet
    /// the messages that the row asks for are still sent.
    /// </summary>
    public void GuideStepFinish()
    {
        OperateUI(isHide: false);
        ResetOperateGrid();
        OperateGoods(isNormal: true);
        OperateCameraDrag(isCanDrag: true);
        SetGuideGoodsLayer(isReset: true);
        SetGoodsMoveState(isReset: true);
    }

    private void OperateUI(bool isHide)
    {
        if (row.HideUIPart > 0)
            GameEvents.Dispatch(EventIdDef.GuideUIOperate, new GuideHideMainHomePageMessage(isHide, (HideUIPosition)row.HideUIPart));
    }

    private void OperateGrid(string stepName)
    {
        if (row.IsBanOtherGrid == 0)
            return;
        _stateNoneChangedGrids = ParseMoveFreeGrid(stepName);
        // With five unlocked cells of which two are free to use, three end up in _otherBlocks.
        // Only the Open ones among them get a placement ban, but OperateGoods covers the items on
        // all three. The list is a copy, so the undo works on the same cells even if block states
        // change during the step.
        _otherBlocks = [.. GetAllActiveGrid().Where(block => !IsMoveFreeGrid(block.Coords))];
        foreach (var block in _otherBlocks.Where(block => block.State == BlockState.Open))
            _blocks.AddBanPlaceBlock(block.Coords);
    }

    private bool IsMoveFreeGrid(Cell cell) => _stateNoneChangedGrids.Contains(cell);

    private void ResetOperateGrid()
    {
        // _otherBlocks stays filled, because OperateGoods runs next and needs it to restore the
        // items.
        if (row.IsBanOtherGrid != 0)
            _blocks.ClearBanPlaceBlock();
    }

    private void OperateGoods(bool isNormal)
    {
        if (row.IsBanOtherGrid == 0)
            return;
        // Item ids are looked up at each call, so the undo names the items that stand on these
        // cells by then.
        var others = GuideBoard.ItemIdsOn(_otherBlocks.Select(block => block.Coords));
        GameEvents.Dispatch(EventIdDef.GuideGoodsOperate, new GuideChangedGoodsViewState(isNormal, others, FreeMoveGoods: []));
    }

    private void SetGuideGoodsLayer(bool isReset)
    {
        if (row.ChangeGoodsLayer == 0)
            return;
        var cells = GuideUtils.ParseChangeGoodsLayerGrid(row);
        var message = new GuideChangeGoodsLayerMessage(isReset, GuideBoard.ItemIdsOn(cells), row.ChangeGoodsLayer);
        if (isReset)
            _blocks.ClearLayerChangedGrid();
        else
            _blocks.AddLayerChangedGrids(cells);
        GameEvents.Dispatch(EventIdDef.GuideChangeGoodsLayer, message);
    }

    private void SetGoodsMoveState(bool isReset)
    {
        // Both columns are needed: the flag without any listed cells sends nothing.
        if (row.IsBanGoodsMove != 0 && row.BanGoodsMovePoint.Length > 0)
            GameEvents.Dispatch(
                EventIdDef.GuideBanGoodsMove,
                new GuideBanGoodsMovingMessage(isReset, GuideUtils.ParseCells(row.BanGoodsMovePoint))
            );
    }

    /// <summary>
    /// Has no counterpart in GuideStepFinish, so the camera is not moved back when the step ends.
    /// </summary>
    private void MoveSceneCamera()
    {
        if (row.CameraIsMoving != 0)
            GameEvents.Dispatch(EventIdDef.MoveCameraLookTiles, ParseCameraMoveParam());
    }

    /// <summary>
    /// A parameter that yields no cell falls back to the default Cell, and the camera is sent
    /// there.
    /// </summary>
    private Cell ParseCameraMoveParam() => GuideUtils.ParseCell(row.CameraParam) ?? default;

    private void OperateCameraDrag(bool isCanDrag)
    {
        // A non-zero CameraIsDrag means that dragging is locked during the step and allowed again
        // at its end.
        if (row.CameraIsDrag != 0)
            GameEvents.Dispatch(EventIdDef.SetSceneCameraDragState, isCanDrag);
    }

    /// <summary>
    /// The callback names the step's class, group and step in the log, so that the faulty row can
    /// be found.
    /// </summary>
    private List<Cell> ParseMoveFreeGrid(string stepName) =>
        GuideUtils.ParseCells(
            row.MoveFreePoint,
            () => Logger.Error(LogTagDef.Config, "自由移動格子配置錯誤,{0}", $"{stepName},GroupId:{row.GroupId},StepId:{row.StepId}")
        );

    /// <summary>
    /// Covers the blocks of activated areas except those in the Lock state, so locked cells are
    /// neither banned nor reported.
    /// </summary>
    private IEnumerable<Block> GetAllActiveGrid() =>
        GetActiveArea().SelectMany(area => _blocks.GetAreaBlocks(area.Id)).Where(block => block.State != BlockState.Lock);

    private static IEnumerable<Area> GetActiveArea() =>
        HotfixApp.GetModule<AreaModule>().GetAreas(AreaType.All).Where(area => area.State == AreaState.Activated);
}
