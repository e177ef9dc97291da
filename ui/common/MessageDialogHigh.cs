namespace Hotfix.Game.UI.Common.Dialogs;

public sealed class MessageDialogHigh : MessageDialog
{
    public static bool IsOpen => false;
}
