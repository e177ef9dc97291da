using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Home;

// Won resources fly from where they were won to their counter. The counters are updated by separate events.
public sealed partial class HomeLayer
{
    /// <summary>The duration of a flight in milliseconds, and so the delay of the arrival sound.</summary>
    private const int ResFlyDuration = 800;

    /// <summary>The canvas for flights that start in a window; it lies above the window and its dimmed background.</summary>
    private static Transform OverWindows => HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Notification)!;

    /// <summary>Flies resources from items on the board to their counters.</summary>
    [Event(EventIdDef.ResourceAddEffect)]
    public async Task OnResourceAddEffect(IEvent e)
    {
        if (GoodsLayer == null || !e.TryGetContext<ResourceAddEventContext>(out var effect))
            return;
        var starts = new List<Vector3>(); // read now, because the items may be gone after the delay
        foreach (var source in effect.ResourceAddContexts)
        {
            if (GetGoods(source.EntityId) is not { } item)
            {
                Logger.Warning(LogTagDef.View, "PlayResourcesAddAnimation Try get entity:{0}, entity is not exist", source.EntityId);
                return;
            }
            starts.Add(FromBoard(item));
        }
        if (effect.Delay > 0)
            await Wait.Milliseconds(effect.Delay, GetDestroyCancellationToken());
        foreach (var (source, start) in effect.ResourceAddContexts.Zip(starts))
            PlayResourcesAddAnimation(start, source);
    }

    /// <summary>Flies resources from a window to the page's counters.</summary>
    [Event(EventIdDef.UIPlayEffect)]
    public async Task OnUIResourceAddEffect(IEvent e)
    {
        if (!e.TryGetContext<UIPlayEffectEventContext>(out var effect))
            return;
        if (effect.Delay > 0)
            await Wait.Milliseconds(effect.Delay, GetDestroyCancellationToken());
        foreach (var resource in effect.ResourcesContexts)
            PlayResourcesAddAnimation(
                resource,
                FromUI(effect.StartPoint),
                _homePage.GetResourcesTargetPosition(resource.ResourceType),
                OverWindows
            );
    }

    /// <summary>Flies resources from a window to a counter in that window.</summary>
    [Event(EventIdDef.CustomUIPlayEffect)]
    public async Task OnCustomUIPlayEffect(IEvent e)
    {
        if (!e.TryGetContext<CustomUIPlayEffectEventContext>(out var effect))
            return;
        if (effect.Delay > 0)
            await Wait.Milliseconds(effect.Delay, GetDestroyCancellationToken());
        foreach (var resource in effect.ResourcesContexts)
            PlayResourcesAddAnimation(resource, FromUI(effect.StartPoint), effect.EndPoint, OverWindows);
    }

    private void PlayResourcesAddAnimation(Vector3 start, ResourceAddContext source)
    {
        foreach (var resource in source.ResourcesContexts)
            if (resource.ResourceType != ResourceType.CastleExp)
                PlayResourcesAddAnimation(resource, start);
    }

    private void PlayResourcesAddAnimation(ResourcesContext resource, Vector3 start) =>
        PlayResourcesAddAnimation(resource, start, _homePage.GetResourcesTargetPosition(resource.ResourceType), SafeArea);

    /// <summary>Plays one flight from a local position in the safe area to a world position.</summary>
    private void PlayResourcesAddAnimation(ResourcesContext resource, Vector3 start, Vector3 end, Transform canvas)
    {
        PlayResourcesAddParticle(start, end, resource, canvas).Forget();
        PlayResourcesAddSounds(resource).Forget();
    }

    private async Task PlayResourcesAddParticle(Vector3 start, Vector3 end, ResourcesContext resource, Transform canvas)
    {
        if (resource.ResourcesCount < 1)
            return;
        if (!_resourcesAddFlyItems.TryDequeue(out var item))
            item = await CreateSubView<ResourcesFlyItem>(SafeArea);
        if (item == null)
            return;
        item.SetParent(canvas);
        item.SetLocalPosition(start);
        try
        {
            await item.Play(end, resource.ResourcesCount, resource.ResourceType);
            await Wait.Milliseconds(2 * ResFlyDuration, GetDestroyCancellationToken()); // until the last spark has landed
        }
        catch (OperationCanceledException)
        {
            item.Recycle(); // on another canvas it would outlive this layer
            throw;
        }
        item.SetParent(SafeArea);
        _resourcesAddFlyItems.Enqueue(item);
    }

    private async Task PlayResourcesAddSounds(ResourcesContext resource)
    {
        var sound = resource.ResourceType switch
        {
            ResourceType.Diamond => SoundIdDef.DiamondGot,
            ResourceType.Gold => SoundIdDef.GoldGot,
            ResourceType.Power => SoundIdDef.PowerGot,
            _ => SoundIdDef.None,
        };
        if (sound == SoundIdDef.None)
            return;
        await Wait.Milliseconds(ResFlyDuration, GetDestroyCancellationToken());
        PlaySoundById(sound);
    }
}
