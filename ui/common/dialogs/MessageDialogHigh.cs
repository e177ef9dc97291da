namespace Hotfix.Game.UI.Common.Dialogs;

/// <summary>A message dialog that is shown above everything, including the loading screen.</summary>
[UIView(UILevel.Loading)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class MessageDialogHigh : MessageDialog
{
    private static readonly List<MessageDialogHigh> _shown = [];

    /// <summary>True while such a dialog is open. A dialog that was destroyed without being closed does not count.</summary>
    public static bool IsOpen => _shown.Exists(static dialog => dialog.Object != null);

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        _shown.RemoveAll(static dialog => dialog.Object == null);
        _shown.Add(this);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _shown.Remove(this);
        return base.OnClose();
    }
}
