namespace Hotfix.Game.UI.Common.Dialogs;

public sealed class SimpleDialogPanel : UIPanel
{
    public void SetRedButtonClickListener(Func<bool> callback) { }
    public void SetGreenButtonClickListener(Func<bool> callback) { }
}
