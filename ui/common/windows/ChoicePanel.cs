using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>
/// A window that guards against double taps: it runs one choice at a time. Once it has started to close, its buttons are dead, because the
/// window would be gone before a video ends that one of them has started.
/// </summary>
public abstract class ChoicePanel : UIPanel
{
    private bool _isBusy,
        _isClosing;

    /// <summary>Runs a button's action, and closes the window if the action returns true.</summary>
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
        Object.GetOrAddComponent<CanvasGroup>().Interactable = false;
        await PlayClose();
        Recycle();
    }

    protected virtual Task PlayClose() => AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
}
