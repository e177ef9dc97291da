using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Guide;

/// <summary>The tip arrows on screen, one for each tip at most.</summary>
public sealed class GuideTipViews
{
    private const int ArrowType = 1;

    private readonly Dictionary<int, GuideTipsArrow> _guideTipsArrows = [];

    /// <summary>The tips whose view is still being created. <see cref="Recycle"/> removes an id to cancel its view.</summary>
    private readonly HashSet<int> _opening = [];

    /// <summary>
    /// Shows a tip's arrow unless it is on screen. An arrow is destroyed with its button's window and can then be shown again.
    /// </summary>
    public async Task Show(View owner, int tipId)
    {
        var tips = HotfixApp.GetModule<GuideTipsArrowModule>();
        if (
            GuideUtils.GetArrowTips(tipId) is not { } tip
            || tips.GetElement(tip.ElementId) is not { } button
            || _guideTipsArrows.GetValueOrDefault(tipId) != null
            || !_opening.Add(tipId)
        )
            return;
        try
        {
            var type = tip.TipsType == ArrowType ? typeof(GuideTipsArrow) : typeof(GuideTipsPanel);
            if (await owner.CreateSubView(type, button, tipId) is not GuideTipsArrow arrow)
                return;
            _guideTipsArrows[tipId] = arrow;
            if (!_opening.Contains(tipId))
                Recycle(tipId);
            else if (tip.StayType == (int)StayType.TreeSeconds)
                tips.MarkGuideArrowComplete(tipId);
        }
        finally
        {
            _opening.Remove(tipId);
        }
    }

    public void Recycle(int tipId)
    {
        _opening.Remove(tipId);
        if (_guideTipsArrows.Remove(tipId, out var arrow))
            arrow.Recycle();
    }

    public void RecycleGuideArrows() => _guideTipsArrows.Keys.ToList().ForEach(Recycle);
}
