using GameEngine;

namespace Ostrel.Core.Behaviours.Culling;

/// <summary>Stops the particles and disables the renderers of an object and its active children while they are out of view.</summary>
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
            FindComponents();
        _particleSystems.ForEach(static p => p.Stop());
        _renderer.ForEach(static r => r.Enabled = false);
    }

    /// <summary>Not called from <c>OnAwake</c>, because the children are not active yet at that point.</summary>
    private void FindComponents()
    {
        Object.GetComponentsInChildren(_particleSystems, includeInactive: false);
        Object.GetComponentsInChildren(_renderer, includeInactive: false);
    }
}
