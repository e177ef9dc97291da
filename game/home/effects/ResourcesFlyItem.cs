using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Home;

/// <summary>A handful of coins, diamonds or whatever was won that burst out and fly to their counter.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffExpFly.prefab")]
public sealed class ResourcesFlyItem : UIItem
{
    private const string MaterialDir = "Assets/Bundles/Effects/Materials/";
    private const string ActivityPower = "UI_EFF_Resources_ActivityPower";

    /// <summary>The particle material of each resource. A resource without an entry keeps the material of the previous flight.</summary>
    private static readonly Dictionary<ResourceType, string> _materials = new()
    {
        [ResourceType.Exp] = "UI_EFF_YuanXing_LiZi_06",
        [ResourceType.Gold] = "UI_EFF_YuanXing_LiZi_05",
        [ResourceType.Key] = "UI_EFF_Resources_Key",
        [ResourceType.Diamond] = "UI_EFF_Resources_Diamond",
        [ResourceType.Power] = "UI_EFF_Resources_Power",
        [ResourceType.Activity] = "UI_EFF_Resources_Activity",
        [ResourceType.MaintainScore] = "UI_EFF_Resources_MaintainScore",
        [ResourceType.TicketLow] = "UI_EFF_Resources_TicketLow",
        [ResourceType.TicketMiddle] = "UI_EFF_Resources_TicketMiddle",
        [ResourceType.TicketHigh] = "UI_EFF_Resources_TicketHigh",
    };

    [Component("ParticleSystem")]
    public ParticleMove ParticleMove = null!;

    [Component("ParticleSystem")]
    public Particles Particles = null!;

    /// <summary>Sends the particles to a world position. The task ends when they start, not when they arrive.</summary>
    public async Task Play(Vector3 position, int emitCount, ResourceType resourceType)
    {
        await ChangeMaterial(resourceType);
        ParticleMove.Play(position, emitCount);
    }

    private async Task ChangeMaterial(ResourceType resourceType)
    {
        if (!_materials.TryGetValue(resourceType, out string? name))
            return;
        if (resourceType == ResourceType.Power && SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId))
            name = ActivityPower;
        Particles.Material = await LoadAssetAsync<Material>($"{MaterialDir}{name}.mat");
    }
}
