using Ostrel.UI;

namespace Hotfix.Game.UI.GM;

/// <summary>A banner between the buttons of the console. Open it with its index.</summary>
public sealed class GMButtonBanner : UIItem
{
    [Component("Text")]
    public UIText Text = null!;

    public void SetText(string text) => Text.Value = text;

    protected override Task<bool> OnOpen(object? context)
    {
        SetText($"Banner {context}");
        return base.OnOpen(context);
    }
}
