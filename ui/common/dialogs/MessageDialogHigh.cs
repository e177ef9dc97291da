namespace Hotfix.Game.UI.Common.Dialogs;

/// <summary>A message that is seen over everything, the loading screen included.</summary>
[UIView(UILevel.Loading)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class MessageDialogHigh : MessageDialog
{
    private static int _openCount;

    /// <summary>There is one on the screen.</summary>
    public static bool IsOpen => _openCount > 0;

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        _openCount++;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _openCount--;
        return base.OnClose();
    }
}
