using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>
/// Base of the windows of daily tasks, goals and the album, which are recycled a fixed time after their close animation starts.
/// </summary>
public abstract class ListWindow : ChoicePanel
{
    protected virtual int CloseMilliseconds => 1000;

    /// <summary>Hides the window as soon as it has faded, so that it swallows no taps meant for the board.</summary>
    protected override async Task PlayClose()
    {
        var token = GetDestroyCancellationToken();
        var end = Wait.Milliseconds(CloseMilliseconds, token);
        await Object.GetComponent<Animation>()!.PlayUntilFinished(AppDef.CloseAnimationName, token);
        SetVisible(false);
        await end;
    }
}
