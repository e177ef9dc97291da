using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Development;

/// <summary>The latest lines of the log, chosen by their level and tag.</summary>
public sealed class LogPanel : Component
{
    /// <summary>What is older stands in the log file.</summary>
    private const int MostRows = 100;

    private readonly HashSet<string> _logTagsDisabled = [];
    private readonly List<SceneObject> _made = [];
    private int _levels = Enum.GetValues<LogLevelDef>().Sum(static level => (int)level);

    protected override void OnAwake()
    {
        foreach (var level in Enum.GetValues<LogLevelDef>())
            AddToggle("Levels", level.ToString(), isOn: true, () => _levels ^= (int)level);
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => Reset();

    private void Refresh()
    {
        Reset();
        var entries = Logger.Logs(_levels);
        foreach (string tag in entries.Select(NameOfTag).Distinct().Order(StringComparer.Ordinal))
            _made.Add(AddToggle("Tags", tag, !_logTagsDisabled.Contains(tag), () => Switch(tag)));
        foreach (var entry in entries.Where(entry => !_logTagsDisabled.Contains(NameOfTag(entry))).TakeLast(MostRows))
            _made.Add(AddRow(entry));
        GameLoop.Current.Layout.LayOut(Object.Rect!);
        Object.Find("Scroll")!.GetComponent<UIScrollRect>()!.VerticalNormalizedPosition = 0;
    }

    private void Reset()
    {
        foreach (var made in _made)
            made.Destroy();
        _made.Clear();
    }

    private void Switch(string tag)
    {
        if (!_logTagsDisabled.Remove(tag))
            _logTagsDisabled.Add(tag);
    }

    private SceneObject AddToggle(string parent, string text, bool isOn, Action changed)
    {
        var made = Add("Toggle", Object.Find(parent)!, text);
        var toggle = made.GetComponent<UIToggle>()!;
        toggle.IsOn = isOn;
        toggle.Changed.Add(_ =>
        {
            changed();
            Refresh();
        });
        return made;
    }

    private SceneObject AddRow(Logger.LogContext entry)
    {
        var row = Add($"Scroll/Viewport/Content/{entry.Level}", null, entry.Content);
        bool isExpanded = false;
        row.GetComponent<UIButton>()!
            .Clicked.Add(() =>
            {
                isExpanded = !isExpanded;
                LabelOf(row).Value = isExpanded ? $"{entry.Content}\n>>>> {entry.StackTrace}" : entry.Content;
            });
        return row;
    }

    private SceneObject Add(string template, SceneObject? parent, string text)
    {
        var made = Object.Find(template)!.Copy(parent?.Transform);
        LabelOf(made).ReadsMarks = false;
        LabelOf(made).Value = text;
        made.Active = true;
        return made;
    }

    private static Text LabelOf(SceneObject made) => made.Find("Label")!.GetComponent<Text>()!;

    private static string NameOfTag(Logger.LogContext entry) => entry.Tag.ToString()!;
}
