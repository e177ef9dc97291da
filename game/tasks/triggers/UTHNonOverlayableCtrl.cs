using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Lets a handler wait until no window is open and the player has seen what has just happened on the board.</summary>
public static class UTHNonOverlayableCtrl
{
    public static bool CanOpen() => HotfixApp.Instance().GetUIManager().GetInLayerUICount() < 1;

    /// <summary>Call it right before a window opens by itself. Also waits for the waiting panel to go, because a window that the player has just asked for is not counted while it loads.</summary>
    public static async Task WaitUntilAvailable(CancellationToken token)
    {
        var screen = HotfixApp.Instance().GetUIManager();
        var triggers = HotfixApp.GetModule<UniversalTriggerModule>();
        while (true)
            if (!CanOpen())
                await WaitForLastWindowToClose(token);
            else if (screen.IsWaiting || triggers.IsBoardPlaying)
                await Wait.Until(() => !screen.IsWaiting && !triggers.IsBoardPlaying, token);
            else
                break;
        triggers.NoteWindow();
    }

    private static async Task WaitForLastWindowToClose(CancellationToken token)
    {
        var isFree = new TaskCompletionSource();
        // A journey closes all windows together with their layer, which reports no change of their number.
        uint[] listeners = [Listen(EventIdDef.UIInLayerUICountChanged), Listen(EventIdDef.AfterEnterScene)];
        using var cancellation = token.Register(() => isFree.TrySetCanceled(token));
        try
        {
            await isFree.Task;
        }
        finally
        {
            foreach (uint listener in listeners)
                GameEvents.Dispatcher.RemoveEventListener(listener);
        }

        uint Listen(EventIdDef eventId) =>
            GameEvents.Dispatcher.AddEventListener(
                _ =>
                {
                    if (CanOpen())
                        isFree.TrySetResult();
                },
                (int)eventId
            );
    }
}
