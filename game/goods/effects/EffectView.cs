namespace Hotfix.Game.Objects.Goods;

/// <summary>An effect that the board keeps: it moves to a place and plays there once.</summary>
public abstract class EffectView : GameObjectView
{
    private GameEngine.GameTimer? _end;

    /// <summary>Seconds.</summary>
    protected abstract float GetEffectDuration();

    /// <summary>From its start, also when it still plays elsewhere.</summary>
    public void PlayEffect()
    {
        _end?.Cancel();
        SetActive(false);
        SetActive(true);
        _end = AttachTimer(GetEffectDuration(), () => SetActive(false));
    }
}
