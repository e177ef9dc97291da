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
        if (e.TryGetContext<int>(out var spiritId) && _spirits.Remove(spiritId, out var view))
            ViewPool<SpiritView>.Shared.Enqueue(view);
    }

    /// <summary>Spirit ids restart with each batch, so a spirit of the previous batch that is still landing is recycled.</summary>
    private async Task CreateSpiritViews(SpiritContext spirit)
    {
        if (await ViewPool<SpiritView>.Shared.Dequeue() is not { } view)
            return;
        _spirits.GetValueOrDefault(spirit.SpiritId)?.Recycle();
        _spirits[spirit.SpiritId] = view;
        view.PlaceToParent(FloatUIObject, worldPositionStays: false);
        await view.Refresh(spirit);
    }

    private void RecycleSpiritViews()
    {
        foreach (var view in _spirits.Values)
            view.Recycle();
        _spirits.Clear();
        ViewPool<SpiritView>.Shared.RecycleViews();
    }
}
