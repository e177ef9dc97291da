using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Orders;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The views of the spirits that fly over the board.</summary>
public abstract partial class BoardScene
{
    private const int SpiritPreloadCount = 5;

    private readonly Dictionary<int, SpiritView> _spirits = [];

    [Event(EventIdDef.AppearSpirit)]
    public async Task OnSpiritAppear(IEvent e)
    {
        if (!e.TryGetContext<List<SpiritContext>>(out var spirits))
            return;
        foreach (var spirit in spirits.FindAll(spirit => !spirit.IsComplete && spirit.SceneId == GetModule<SceneModule>().CurrentSceneId))
            await CreateSpiritViews(spirit);
    }

    [Event(EventIdDef.BreakSpirit)]
    public void OnBreakSpirit(IEvent e)
    {
        if (e.TryGetContext(out int spiritId) && _spirits.Remove(spiritId, out var view))
            ViewPool<SpiritView>.Shared.Enqueue(view);
    }

    [Event(EventIdDef.SetGuideHelpMask)] // every lesson begins with it
    public void OnSetGuideHelpMask(IEvent e) => ShowDriftingOutsideOfLessons();

    /// <summary>What floats over the board hides during a lesson: it would cover the thing to tap or look like it.</summary>
    private void ShowDriftingOutsideOfLessons()
    {
        var bubbles = _bubbleItem.Values.Where(bubble => bubble.Transform.Parent == UIObject);
        foreach (var drifting in (IEnumerable<ObjectView>)[.. _spirits.Values, .. _balloonPackages.Values, .. bubbles])
            ShowOutsideOfLessons(drifting);
    }

    private static void ShowOutsideOfLessons(ObjectView drifting) => drifting.SetVisible(!GetModule<GuideModule>().IsGuiding());

    /// <summary>Spirit ids restart with each batch, so a spirit of the previous batch that is still landing is recycled.</summary>
    private async Task CreateSpiritViews(SpiritContext spirit)
    {
        if (await ViewPool<SpiritView>.Shared.Dequeue() is not { } view)
            return;
        _spirits.GetValueOrDefault(spirit.SpiritId)?.Recycle();
        _spirits[spirit.SpiritId] = view;
        view.PlaceToParent(FloatUIObject, worldPositionStays: false);
        await view.Refresh(spirit);
        ShowOutsideOfLessons(view);
    }

    private void RecycleSpiritViews()
    {
        foreach (var view in _spirits.Values)
            view.Recycle();
        _spirits.Clear();
        ViewPool<SpiritView>.Shared.RecycleViews();
    }
}
