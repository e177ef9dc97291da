/*
 * Draws the step's hole and an optional range picture at the same place, then opens the speech
 * bubble, the goods notification and the hand, each only if the step's row asks for it. The hand
 * is a separate view, so this class holds on to it, hides it between the two drag events and
 * recycles it on closing.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>The hole over the cells of a merge, with the hand that shows the drag.</summary>
[Asset(PrefabDir + "GuideHollowPopup.prefab")]
[UIView(UILevel.ObjectHigh)]
public sealed class GuideHollowPopup : GuideHolePanel
{
    [Component("ImageRange")]
    public UIImage ImageRange = null!;

    private GuideDragAnimation? _guideDragAnimation;

    [Event(EventIdDef.CastleCanDevourOnDragBuilding)]
    public void OnBeginDrag(IEvent e) => _guideDragAnimation?.SetVisible(false);

    [Event(EventIdDef.CastleCanDevourOnDragBuildingCancel)]
    public void OnEndDrag(IEvent e) => _guideDragAnimation?.SetVisible(true);

    protected override async Task UpdateView()
    {
        // ReadCell returns null without logging in this case, so the error is reported here.
        if (GuideStepRecord.StartingPoint.Split('_').Length != 2)
            Logger.Error(LogTagDef.Config, "镂空起点配置错误,需要两个数值:{0}", this);
        ShowHole();
        ImageRange.Object.Active = GuideStepRecord.MaskPicture.Length > 0;
        if (ImageRange.Object.Active)
            ShowPicture(ImageRange, GuideStepRecord.MaskPicture);
        // Must follow ShowHole, which moves Image to its cell.
        ImageRange.Transform.Position = Image.Transform.Position;
        await OpenAuxiliaryView();
        await OpenGuideDragAnimation();
    }

    protected override bool OnClose()
    {
        _guideDragAnimation?.Recycle();
        return base.OnClose();
    }

    private async Task OpenGuideDragAnimation()
    {
        // A refresh keeps the hand that is already open.
        if (GuideStepRecord.IsDragMoveAnimation != 0)
            _guideDragAnimation ??= await CreateTopView<GuideDragAnimation>(GetDestroyCancellationToken(), GuideStepRecord);
    }
}
