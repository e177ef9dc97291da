namespace Hotfix.Game.UI.Album;

/// <summary>A tab or an islander's stamp. Both take no taps for a moment when the album asks them not to.</summary>
public abstract class LockableButton : UIItem
{
    private const float LockSeconds = 1.5f;

    protected bool IsLocked { get; private set; }

    [Event(EventIdDef.HandBookTabButtonLock)]
    public void OnButtonClick(IEvent e)
    {
        IsLocked = true;
        AttachTimer(LockSeconds, () => IsLocked = false);
    }

    protected override int GetBindingDepth() => 2;
}
