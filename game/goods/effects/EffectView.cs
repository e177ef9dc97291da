namespace Hotfix.Game.Objects.Goods;

/// <summary>An effect that the board scene reuses: it is moved to a position and played there once.</summary>
public abstract class EffectView : GameObjectView
{
    private GameEngine.GameTimer? _end;

    /// <summary>The duration in seconds.</summary>
    protected abstract float GetEffectDuration();

    /// <summary>Restarts the effect, even if it is still playing elsewhere.</summary>
    public void PlayEffect()
    {
        _end?.Cancel();
        SetActive(false);
        SetActive(true);
        _end = AttachTimer(GetEffectDuration(), () => SetActive(false));
    }
}
