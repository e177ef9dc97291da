using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>A bubble that explains something and goes away by itself. Open it with its text.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/HelpPopup.prefab")]
public sealed class TimeCountdownProHelpPopup : UIItem
{
    private const int ShownFor = 2500; // milliseconds

    [Component("Text")]
    public UIText TextTip = null!;

    [Component("/")]
    public RectTransform Rect = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not string text)
        {
            Logger.Error(LogTagDef.View, "TimeCountdownProHelpPopup invalid context!");
            return Task.FromResult(false);
        }
        TextTip.Value = text;
        GameLoop.Current.Layout.LayOut(Rect);
        SetAnchoredPosition(Rect.AnchoredPosition.X, Rect.Size.Y / 2); // puts the bubble's tip at the anchor
        FadeOutLater().Forget();
        return base.OnOpen(context);
    }

    private async Task FadeOutLater()
    {
        await Wait.Milliseconds(ShownFor, GetDestroyCancellationToken());
        Object.FadeAway(Transform.Parent);
        Recycle();
    }
}
