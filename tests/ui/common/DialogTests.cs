/*
 * Checks how dialogs close: by their buttons, by a tap beside them, and with two open at once. A
 * button's listener decides by its return value: true lets the dialog close, while false or an
 * exception keeps it open. Each local still refers to its dialog after closing, so the comparisons
 * with null rely on the dialog type reporting a closed one as equal to null.
 */
using Hotfix.Game.UI.Common.Dialogs;
using Tests.Game.Core;

namespace Tests.UI.Common;

public sealed class DialogTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();

    public void Dispose() => _screen.Dispose();

    private SimpleDialogPanel Ask()
    {
        var dialog = _screen.Open<SimpleDialogPanel>(new DialogContext("Title", "Text"));
        _screen.Loop.Seconds(1);
        return dialog;
    }

    [Fact]
    public void A_dialog_stays_until_its_listener_agrees()
    {
        var dialog = Ask();
        Assert.Equal(
            ("Title", "Text", "Cancel", "OK"),
            (dialog.Title.Value, dialog.Content.Value, dialog.RedButtonText.Value, dialog.GreenButtonText.Value)
        );
        int calls = 0;
        // False on the first tap (1 > 1), true on the second (2 > 1).
        dialog.SetGreenButtonClickListener(() => ++calls > 1);
        var green = dialog.GreenButtonText.Transform.Parent!;
        _screen.Tap(green);
        Assert.True(dialog != null);
        dialog!.SetCloseAnimation(true);
        _screen.Tap(green);
        // Lands while the closing animation runs and must not reach the listener, so the count
        // stays at 2.
        _screen.Tap(green);
        Assert.Equal(2, calls);
        Assert.True(dialog != null);
        _screen.Loop.Seconds(1);
        Assert.True(dialog == null);
    }

    [Fact]
    public void A_listener_that_fails_leaves_a_dialog_that_can_be_closed()
    {
        _screen.Loop.ExpectErrors();
        var dialog = Ask();
        dialog.SetRedButtonClickListener(() => throw new InvalidOperationException());
        _screen.Tap(dialog.RedObj.Transform);
        Assert.True(dialog != null);
        dialog!.SetRedButtonClickListener(() => true);
        _screen.Tap(dialog.TransformFind("SafeArea/PanelBG/ButtonClose")!);
        Assert.True(dialog == null);
    }

    [Fact]
    public void A_tap_beside_a_dialog_closes_it_only_if_asked()
    {
        var dialog = Ask();
        // A tap outside goes past this listener: the dialog closes below although it throws, where
        // a tap on the red button would have left it open.
        dialog.SetRedButtonClickListener(() => throw new InvalidOperationException("nobody hears of it"));
        _screen.Loop.Input.Tap(new(20, 20));
        _screen.Loop.Step();
        Assert.True(dialog != null);
        dialog!.SetOutOfTouchClosure(true);
        _screen.Loop.Input.Tap(new(20, 20));
        _screen.Loop.Step();
        Assert.True(dialog == null);
    }

    [Fact]
    public void High_messages_know_whether_one_is_open()
    {
        var texts = new DialogContext("Title", "Text");
        var (first, second) = (_screen.Open<MessageDialogHigh>(texts), _screen.Open<MessageDialogHigh>(texts));
        _screen.Loop.Seconds(1);
        Assert.Equal("Text", second.Content.Value);
        _screen.Tap(second.ButtonText.Transform.Parent!);
        // The first message is still open, so IsOpen has to outlast the closing of the second.
        Assert.True(second == null && MessageDialogHigh.IsOpen);
        _screen.Tap(first.TransformFind("PanelBG/ButtonClose")!);
        Assert.False(MessageDialogHigh.IsOpen);
    }
}
