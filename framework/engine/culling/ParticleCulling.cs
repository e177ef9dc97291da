using GameEngine;

namespace Ostrel.Core.Behaviours.Culling;

/// <summary>Spares the particles and pictures of an object and its active children while nobody can see them.</summary>
public sealed class ParticleCulling : CullingBehaviour
{
    private readonly List<Particles> _particleSystems = [];
    private readonly List<Renderer> _renderer = [];

    protected override void OnBecameVisible()
    {
        _renderer.ForEach(static r => r.Enabled = true);
        _particleSystems.ForEach(static p => p.Play());
    }

    protected override void OnBecameInvisible()
    {
        if (_renderer.Count == 0)
            Gather();
        _particleSystems.ForEach(static p => p.Stop());
        _renderer.ForEach(static r => r.Enabled = false);
    }

    /// <summary>When the object wakes, its children are not active yet; before its first frame they are.</summary>
    private void Gather()
    {
        Object.GetComponentsInChildren(_particleSystems, includeInactive: false);
        Object.GetComponentsInChildren(_renderer, includeInactive: false);
    }
}
