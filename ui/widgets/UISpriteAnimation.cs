/*
 * Steps through the sprites of SpriteAsset whose names contain SpriteNames and puts the current
 * one in the Image on the same object. A new asset, new names or enabling the component goes
 * through SetAnimationDirty, which rebuilds the list and restarts it; Update then advances it by
 * the clock.
 */
using GameEngine;

namespace Ostrel.UI;

/// <summary>Plays a looping sequence of sprites in its object's image.</summary>
public class UISpriteAnimation : Component, IUpdated
{
    [Field]
    private float _frameInterval = .2f;

    /// <summary>The sprites of the default <see cref="SpriteAsset"/>, which code may replace.</summary>
    [Field("sprites")]
    private Sprite[] _templateSprites = [];

    [Field("names")]
    private string _spriteNames = "";
    private List<SpriteInfo> _sprites = [];
    private int _frameIndex;
    private float _frameTime;

    public UISpriteAsset? SpriteAsset
    {
        get;
        set
        {
            field = value;
            SetAnimationDirty();
        }
    }

    /// <summary>Only sprites whose names contain this text are played.</summary>
    public string SpriteNames
    {
        get => _spriteNames;
        set
        {
            _spriteNames = value;
            SetAnimationDirty();
        }
    }
    public float FrameInterval
    {
        get => _frameInterval;
        set => _frameInterval = value;
    }

    /// <summary>Restarts from the first frame.</summary>
    public void SetAnimationDirty()
    {
        // Empty names are handled apart because every name contains the empty text, so the lookup
        // would return all sprites.
        _sprites = SpriteAsset is null || SpriteNames.Length == 0 ? [] : SpriteAsset.GetSpritesContainsName(SpriteNames);
        (_frameIndex, _frameTime) = (0, 0);
        Show();
    }

    public virtual void Update()
    {
        _frameTime += GameLoop.Current.Clock.Delta;
        // A step sets the time back to 0, so one update advances at most one frame: with an
        // interval of .2, a delta of .5 shows the next sprite and drops the other .3.
        if (_sprites.Count == 0 || _frameTime < _frameInterval)
            return;
        (_frameIndex, _frameTime) = ((_frameIndex + 1) % _sprites.Count, 0);
        Show();
    }

    protected override void OnAwake()
    {
        if (_templateSprites.Length > 0)
            SpriteAsset = new(_templateSprites);
    }

    protected override void OnEnabled() => SetAnimationDirty();

    private void Show()
    {
        // An empty list clears the image's sprite.
        if (GetComponent<Image>() is { } image)
            image.Sprite = _sprites.Count > 0 ? _sprites[_frameIndex].Sprite : null;
    }
}
