using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Guide;

/// <summary>The tip arrows on screen, one for each tip at most.</summary>
public sealed class GuideTipViews
{
    private const int ArrowType = 1;

    private readonly Dictionary<int, GuideTipsArrow> _guideTipsArrows = [];

    /// <summary>Tips whose view is being made and still wanted.</summary>
    private readonly HashSet<int> _opening = [];

    /// <summary>An arrow goes with the window of its button, and may then be shown anew.</summary>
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

    public void RecycleAll() => _guideTipsArrows.Keys.ToList().ForEach(Recycle);
}
