using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Objects.Goods;

// The ways in which an item leaves the board.
public partial class GoodsView
{
    private const float MergeRemoveAnimDuration = .2f;

    /// <summary>Milliseconds between the puff of smoke and the burst after it.</summary>
    private const int AppearEffectDelay = 300;

    /// <summary>Slides the item to the cell of the merge and recycles the view.</summary>
    public void PlayMergeRemoveAnim(Cell targetLocation)
    {
        Leave();
        Movement?.Enabled = false;
        Transform
            .TweenLocalPosition(new(TilesUtils.GetTileOrigin(targetLocation), 0), MergeRemoveAnimDuration)
            .Eased(Ease.QuinticIn)
            .OnComplete(Recycle);
    }

    public void StopMergeRemoveAnim()
    {
        if (Transform != null)
            Transform.KillTweens(complete: true);
    }

    public void PlayRemoveAnim(Cell targetLocation)
    {
        Leave();
        AttachTimer(MergeRemoveAnimDuration, Disappear);
    }

    /// <summary>
    /// Plays the disappear clip, whose end makes the board scene recycle the view. Without a clip the event is raised at once.
    /// </summary>
    public void Disappear()
    {
        var place = Entity.TileOrigin;
        GameEvents.Dispatch(EventIdDef.MergeDisappearEffect, new EffectViewEventContext(0, place));
        GameEvents.Dispatch(EventIdDef.MergeAppearEffect, new EffectViewEventContext(AppearEffectDelay, place));
        if (GoodsContent is not { } content || !content.PlayAnimation(GoodsDef.AnimationNameDisappear))
            GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GoodsDisappear, EntityId);
    }

    /// <summary>From now on the item takes no touch and shows no popup, whatever refreshes it.</summary>
    public void Leave()
    {
        Interactive = false;
        _viewState = GoodsViewState.Disappear;
        HideUI();
    }
}
