using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Home;

// What the player wins flies from where it was won to the counter that counts it. The counters themselves follow events of their own.
public sealed partial class HomeLayer
{
    /// <summary>How long a flight takes, in milliseconds. Then it is heard, too.</summary>
    private const int ResFlyDuration = 800;

    /// <summary>What flies out of a window is seen over it and its veil.</summary>
    private static Transform OverWindows => HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Notification)!;

    /// <summary>Out of items of the board.</summary>
    [Event(EventIdDef.ResourceAddEffect)]
    public async Task OnResourceAddEffect(IEvent e)
    {
        if (GoodsLayer == null)
            return;
        var effect = (ResourceAddEventContext)e.GetContext()!;
        var starts = new List<Vector3>(); // now, because the items may be gone after the delay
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
        foreach (var resource in source.ResourcesContexts)
            if (resource.ResourceType != ResourceType.CastleExp)
                PlayResourcesAddAnimation(resource, start);
    }

    /// <summary>Out of a window.</summary>
    [Event(EventIdDef.UIPlayEffect)]
    public async Task OnUIResourceAddEffect(IEvent e)
    {
        var effect = (UIPlayEffectEventContext)e.GetContext()!;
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

    /// <summary>Out of a window, to a counter of that window.</summary>
    [Event(EventIdDef.CustomUIPlayEffect)]
    public async Task OnCustomUIPlayEffect(IEvent e)
    {
        var effect = (CustomUIPlayEffectEventContext)e.GetContext()!;
        if (effect.Delay > 0)
            await Wait.Milliseconds(effect.Delay, GetDestroyCancellationToken());
        foreach (var resource in effect.ResourcesContexts)
            PlayResourcesAddAnimation(resource, FromUI(effect.StartPoint), effect.EndPoint, OverWindows);
    }

    private void PlayResourcesAddAnimation(ResourcesContext resource, Vector3 start) =>
        PlayResourcesAddAnimation(resource, start, _homePage.GetResourcesTargetPosition(resource.ResourceType), SafeArea);

    /// <summary>From a point of the safe area to one of the world.</summary>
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
            item.Recycle(); // over the windows it would outlive the layer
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
