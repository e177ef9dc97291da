using Ostrel.UI;

namespace Hotfix.Game.UI.GM;

/// <summary>A button of the console. Open it with its index and its label; without a label it shows the index.</summary>
public sealed class GMButton : UIItem
{
    [Component("Text")]
    public UIText Text = null!;

    private Action<int>? _handler;
    private int _index;

    public void SetText(string text) => Text.Value = text;

    public void SetClickHandler(Action<int> handler) => _handler = handler;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnItemClick() => _handler?.Invoke(_index);

    protected override Task<bool> OnOpen(object? context)
    {
        (_index, string label) = ((int, string))context!;
        SetText(label.Length > 0 ? label : $"{_index}");
        return base.OnOpen(context);
    }
}
