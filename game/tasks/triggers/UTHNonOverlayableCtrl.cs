namespace Hotfix.Game.Modules;

/// <summary>Lets a handler wait until no window is open.</summary>
public static class UTHNonOverlayableCtrl
{
    public static bool CanOpen() => HotfixApp.Instance().GetUIManager().GetInLayerUICount() < 1;

    public static async Task WaitUntilAvailable(CancellationToken token)
    {
        if (CanOpen())
            return;
        var isFree = new TaskCompletionSource();
        uint listener = GameEvents.Dispatcher.AddEventListener(
            _ =>
            {
                if (CanOpen())
                    isFree.TrySetResult();
            },
            (int)EventIdDef.UIInLayerUICountChanged
        );
        using var cancellation = token.Register(() => isFree.TrySetCanceled(token));
        try
        {
            await isFree.Task;
        }
        finally
        {
            GameEvents.Dispatcher.RemoveEventListener(listener);
        }
    }
}
