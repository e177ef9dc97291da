using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Home;

// What the player wins flies from where it was won to the counter that counts it. The counters themselves follow events of their own.
public sealed partial class HomeLayer
{
    /// <summary>How long a flight takes, in milliseconds. Then it is heard, too.</summary>
    private const int ResFlyDuration = 800;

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
            PlayResourcesAddAnimation(resource, FromUI(effect.StartPoint));
    }

    /// <summary>Out of a window, to a counter of that window.</summary>
    [Event(EventIdDef.CustomUIPlayEffect)]
    public async Task OnCustomUIPlayEffect(IEvent e)
    {
        var effect = (CustomUIPlayEffectEventContext)e.GetContext()!;
        if (effect.Delay > 0)
            await Wait.Milliseconds(effect.Delay, GetDestroyCancellationToken());
        foreach (var resource in effect.ResourcesContexts)
            PlayResourcesAddAnimation(resource, FromUI(effect.StartPoint), effect.EndPoint);
    }

    private void PlayResourcesAddAnimation(ResourcesContext resource, Vector3 start) =>
        PlayResourcesAddAnimation(resource, start, _homePage.GetResourcesTargetPosition(resource.ResourceType));

    /// <summary>From a point of the safe area to one of the world.</summary>
    private void PlayResourcesAddAnimation(ResourcesContext resource, Vector3 start, Vector3 end)
    {
        PlayResourcesAddParticle(start, end, resource).Forget();
        PlayResourcesAddSounds(resource).Forget();
    }

    private async Task PlayResourcesAddParticle(Vector3 start, Vector3 end, ResourcesContext resource)
    {
        if (resource.ResourcesCount < 1)
            return;
        if (!_resourcesAddFlyItems.TryDequeue(out var item))
            item = await CreateSubView<ResourcesFlyItem>(SafeArea);
        if (item == null)
            return;
        item.SetLocalPosition(start);
        await item.Play(end, resource.ResourcesCount, resource.ResourceType);
        await Wait.Milliseconds(ResFlyDuration, GetDestroyCancellationToken());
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
