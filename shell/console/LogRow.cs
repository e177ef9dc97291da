/*
 * Shows one log entry as text that a click switches between a short and a full form.
 */
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Development;

/// <summary>One entry of the log tab. A click shows or hides its stack.</summary>
public sealed class LogRow : Component
{
    private const string ScriptStack = "stack traceback";

    private Text _label = null!;
    private Logger.LogContext _entry;
    private bool _isExpanded;

    /// <summary>
    /// Rows are pooled, so the expanded state of the previous entry has to be cleared.
    /// </summary>
    public void Show(Logger.LogContext entry)
    {
        (_entry, _isExpanded) = (entry, false);
        ShowText();
    }

    protected override void OnAwake()
    {
        _label = Object.Find("Label")!.GetComponent<Text>()!;
        GetComponent<UIButton>()!
            .Clicked.Add(() =>
            {
                _isExpanded = !_isExpanded;
                ShowText();
            });
    }

    private void ShowText()
    {
        string content = _entry.Content;
        int stack = content.IndexOf(ScriptStack, StringComparison.Ordinal);
        // Marks are read only for the short form with the bold hint, so that other content appears
        // literally.
        _label.ReadsMarks = stack >= 0 && !_isExpanded;
        // The cut also drops the character before the marker: with the marker at index 5, the
        // first 4 characters remain. Max covers a marker at index 0.
        _label.Value = (HasScriptStack: stack >= 0, _isExpanded) switch
        {
            (true, false) => $"{content[..Math.Max(0, stack - 1)]}    <b><Lua Stack ...></b>",
            (false, true) => $"{content}\n>>>> {_entry.StackTrace}",
            _ => content,
        };
    }
}
