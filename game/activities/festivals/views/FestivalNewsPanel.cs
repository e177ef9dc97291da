using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>A picture and a few words about a festival, with a countdown at whose end the window closes. Open it with the festival.</summary>
public abstract class FestivalNewsPanel : ChoicePanel
{
    [Component("PanelBG/Title")]
    public UIText Title = null!;

    [Component("PanelBG/Picture")]
    public UIImage Picture = null!;

    [Component("PanelBG/Text")]
    public UIText Text = null!;

    [Component("PanelBG/TextTime")]
    public UIText TextTime = null!;

    protected ActivityObj ActObj { get; private set; } = null!;
    protected abstract long EndTime { get; }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonConfirm", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    /// <summary>Sets the texts and the picture of this kind of window.</summary>
    protected abstract void InitSet();

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        ActObj = (ActivityObj)context!;
        Title.SetLocalizeId(ActObj.Name);
        InitSet();
        AttachTimer(1, SetTime, isLooped: true);
        SetTime();
        return base.OnOpen(context);
    }

    protected void Show(string textId, string picture)
    {
        Text.SetLocalizeId(textId.Trim());
        if (!string.IsNullOrWhiteSpace(picture))
            Picture.Sprite = LoadAsset<Sprite>(PathDef.ActivitySpriteDir + picture);
    }

    private void SetTime()
    {
        if (!TextTime.ShowTimeUntil(EndTime))
            ClosePanel().Forget();
    }
}
