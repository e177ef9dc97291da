using System.Collections;
using System.Collections.ObjectModel;
using System.Numerics;
using GameEngine;
using Ostrel.Core.Extensions;

namespace Ostrel.Core.Behaviours;

/// <summary>
/// Maps the names that the game uses to clips of the object's <see cref="Animation"/>, which is added if it is missing:
/// <c>&lt;AnimationList CloseAnimation="panel-close"/&gt;</c>.
/// </summary>
public sealed class AnimationList : Component
{
    [Field("*")]
    private IReadOnlyDictionary<string, string> _animations = ReadOnlyDictionary<string, string>.Empty;

    [Field("default")]
    private string? _defaultName;

    [Field("auto")]
    private bool _playsByItself;

    [Field]
    private string? _body;

    [Field]
    private Vector2? _pivot;
    private Animation _animation = null!;

    /// <summary>Returns null when the list has no clip of this name.</summary>
    public Clip? GetAnimation(string animationName) => _animations.ContainsKey(animationName) ? _animation.Find(animationName) : null;

    /// <summary>Plays the clip from its start. Returns false when it cannot be played.</summary>
    public bool Play(string animationName) => GetAnimation(animationName) is { } clip && _animation.PlayFromStart(clip);

    /// <summary>Blends from the current pose into the clip.</summary>
    public void CrossFade(string animationName)
    {
        if (GetAnimation(animationName) is not { } clip)
            return;
        _animation.Default = clip;
        _animation.CrossFade(clip.Name);
    }

    /// <summary>A routine that plays the clip to its end. It ends at once when the list has no clip of this name.</summary>
    public IEnumerator PlayUntilFinished(string animationName)
    {
        if (GetAnimation(animationName) != null)
            yield return _animation.PlayUntilFinished(animationName);
    }

    /// <inheritdoc cref="PlayUntilFinished"/>
    public IEnumerator CrossFadeUntilFinished(string animationName)
    {
        if (GetAnimation(animationName) != null)
            yield return _animation.CrossFadeUntilFinished(animationName);
    }

    protected override void OnAwake()
    {
        _animation = Object.GetOrAddComponent<Animation>();
        foreach (var (name, motion) in _animations)
            _animation.Add(name, motion);
        _animation.Body ??= _body;
        _animation.Pivot ??= _pivot;
        if (_defaultName == null)
            return;
        _animation.Default = _animation.Find(_defaultName);
        if (_playsByItself)
            _animation.Entrance = _animation.Default;
    }
}
