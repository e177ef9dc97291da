namespace Hotfix.Game.UI.Album;

/// <summary>
/// Base of the album's tabs and islander icons, which ignore taps for a moment after <see cref="EventIdDef.HandBookTabButtonLock"/>.
/// </summary>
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
