namespace Hotfix.Game.UI.Common.Dialogs;

public class MessageDialog : UIPanel
{
    public void SetClickListener(Func<bool> callback) { }
}
