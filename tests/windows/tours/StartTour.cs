using Game;
using Game.Hotfix;

namespace Tests.Windows.Tours;

/// <summary>The shell's own windows, before the game is loaded; its version server does not answer.</summary>
public sealed class StartTour : Tour
{
    protected override GameOptions Options =>
        new GameOptions { StopsAtSplash = true }.WithConfig(new { platformUrl = "http://127.0.0.1:1" });

    protected override void Walk()
    {
        Game.ExpectError("");
        Look("splash", "SplashWindow");
        Game.Until(() => Game.IsShown("MessageDialog"), 40, step: .2f);
        Look("no-connection", "MessageDialog");
        SinglePanel<MessageDialog>.GetPanel()!.Close();
        Look("versions", "HotfixWindow");
        string news = global::Game.Hotfix.Hotfix.Localize.GetText("ID_HOTFIX_ERROR_VERSION_CHECK_FAILED");
        Game.Await(SinglePanel<UpdateConfirmDialog>.Open(new UpdateConfirmDialog.MessageContext("2.0", news)));
        Look("update", "UpdateConfirmDialog");
        FailedStart.Watch(Task.FromException(new InvalidDataException("1.0")));
        Game.Until(() => Game.IsShown("MessageDialog"));
        Look("failed", "MessageDialog");
    }
}
