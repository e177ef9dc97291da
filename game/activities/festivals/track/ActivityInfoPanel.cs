using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Says what earns points at one festival.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityInfoPanel.prefab")]
public sealed class ActivityInfoPanel : SubWindow
{
    [Component("PanelBG/Title")]
    public UIText Title = null!;

    [Component("PanelBG/Picture")]
    public UIImage Picture = null!;

    [Component("PanelBG/Text")]
    public UIText Text = null!;

    public void InitSet(ActivityObj activity)
    {
        Title.SetLocalizeId(activity.Name);
        Text.SetLocalizeId(activity.TextInfo);
        Picture.Sprite = LoadAsset<Sprite>(PathDef.ActivitySpriteDir + activity.ResourceInfo);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonConfirm", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();
}
