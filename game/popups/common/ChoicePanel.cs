namespace Hotfix.Game.UI.Popup;

/// <summary>A window in which something is chosen. It takes one tap at a time, and none after the one that closes it.</summary>
public abstract class ChoicePanel : UIPanel
{
    private bool _isBusy,
        _isClosing;

    /// <summary>Carries out what was tapped. With false the window stays.</summary>
    protected async Task Choose(Func<Task<bool>> choice)
    {
        if (_isBusy || _isClosing)
            return;
        _isBusy = true;
        bool isDone = false;
        try
        {
            isDone = await choice();
        }
        finally
        {
            _isBusy = false;
        }
        if (isDone)
            await ClosePanel();
    }

    protected async Task ClosePanel()
    {
        if (_isClosing || Object == null)
            return;
        _isClosing = true;
        await PlayClose();
        Recycle();
    }

    protected virtual Task PlayClose() => AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
}
