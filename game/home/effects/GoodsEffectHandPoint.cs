using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>An anchor on a board item that holds one effect, which can be shown and hidden.</summary>
[Asset("Assets/Bundles/UI/UIView/Effect/Prefabs/GoodsEffectHandPoint.prefab")]
public sealed class GoodsEffectHandPoint : UIItem
{
    private string _effectPath = "";
    private SceneObject? _effect;
    private bool _isShown,
        _isLoading;

    public void SetEffectPath(string path) => _effectPath = path;

    /// <summary>Shows the effect, loading it on first use. It stays hidden if <see cref="HideEffect"/> is called during the load.</summary>
    public async Task ShowEffect()
    {
        _isShown = true;
        if (_effect != null)
            _effect.Active = true;
        if (_effect != null || _isLoading || string.IsNullOrEmpty(_effectPath))
            return;
        _isLoading = true;
        try
        {
            if (await LoadAssetAsync<Prefab>(_effectPath) is not { } template)
                return;
            _effect = template.Create(Transform);
            _effect.Transform.LocalPosition = Vector3.Zero;
            _effect.Active = _isShown;
        }
        finally
        {
            _isLoading = false;
        }
    }

    public void HideEffect()
    {
        _isShown = false;
        if (_effect != null)
            _effect.Active = false;
    }

    protected override bool OnClose()
    {
        if (_effect != null)
            _effect.Destroy();
        _effect = null;
        return base.OnClose();
    }
}
