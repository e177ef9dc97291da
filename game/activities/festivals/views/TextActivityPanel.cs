using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>Tells what a festival without steps changes, and for how long. Each kind has a template of its own.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ShopActivityPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public class TextActivityPanel : FestivalNewsPanel, IActivityWindow
{
    private Action? _closeAction;

    protected override long EndTime => ActObj.CloseTime;

    public void SetCloseListener(Action closeAction) => _closeAction = closeAction;

    protected override void InitSet() => Show(ActObj.Desc, ActObj.ImageResources);

    protected override Task PlayClose()
    {
        _closeAction?.Invoke();
        return base.PlayClose();
    }
}
