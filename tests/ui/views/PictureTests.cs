/*
 * Opens two dialogs one after the other on a drawing screen and saves a picture after each, to be
 * judged by eye, since no result is asserted.
 */
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;

namespace Tests.UI.Views;

public sealed class PictureTests
{
    [Fact]
    public void Dialogs()
    {
        using var screen = new TestScreen(draws: true);
        screen.Open<MessageDialog>(new DialogContext("Hello", "Some text that is long enough to be broken into several lines, I hope"));
        screen.Save("/tmp/views-message.png");
        screen.Open<SimpleDialogPanel>(new DialogContext("Really?", "Clear this away for good? It will not come back."));
        screen.Save("/tmp/views-simple.png");
    }
}
