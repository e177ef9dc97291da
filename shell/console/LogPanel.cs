/*
 * Rebuilds the log tab from the logger's entries whenever a filter changes. Refresh asks the
 * logger for the enabled levels, shows a toggle for each tag found and then a row for each entry
 * whose tag is not disabled. Toggles and rows come from pools that OnAwake sets up, one for the
 * tags and one for each level.
 */
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Development;

/// <summary>Lists the logger's entries in memory, filtered by level and tag.</summary>
public sealed class LogPanel : ConsoleBasePanel
{
    private readonly Dictionary<LogLevelDef, Toggle> _levels = [];
    private readonly Dictionary<LogLevelDef, Copies> _rows = [];
    /// <summary>
    /// Holds the tags that are off, so a tag seen for the first time is shown, and a choice
    /// outlasts the rebuilding of the toggles.
    /// </summary>
    private readonly HashSet<string> _logTagsDisabled = [];
    private Copies _tags = null!;
    private UIScrollRect _logScrollRect = null!;

    public override void Reset()
    {
        _tags.HideAll();
        foreach (var rows in _rows.Values)
            rows.HideAll();
    }

    public override void Refresh()
    {
        Reset();
        var entries = Logger.Logs(_levels.Where(static level => level.Value.IsOn).Sum(static level => (int)level.Key));
        // The tags are taken before the tag filter is applied; otherwise a disabled tag would lose
        // its toggle and could not be enabled again.
        foreach (string tag in entries.Select(static entry => entry.Tag.Name).Distinct().Order(StringComparer.Ordinal))
            ShowTag(tag);
        // Each level has its own pool, but ShowNext moves the row to the end, so rows of different
        // levels keep the order of the entries.
        foreach (var entry in entries.Where(entry => !_logTagsDisabled.Contains(entry.Tag.Name)))
            _rows[entry.Level].ShowNext().GetComponent<LogRow>()!.Show(entry);
        GameLoop.Current.Layout.LayOut(Object.Rect!);
        _logScrollRect.VerticalNormalizedPosition = 0;
    }

    protected override void OnAwake()
    {
        _logScrollRect = Object.Find("Scroll")!.GetComponent<UIScrollRect>()!;
        _tags = new(Object.Find("Tags/Tag")!, made => made.GetComponent<Toggle>()!.Changed.Add(isOn => SwitchTag(made.Name, isOn)));
        // A new level needs its row template and its toggle in the scene under these names.
        foreach (var level in Enum.GetValues<LogLevelDef>())
        {
            _rows[level] = new(Object.Find($"Scroll/Viewport/Content/Log{level}Item")!);
            _levels[level] = Object.Find($"Levels/{level}")!.GetComponent<Toggle>()!;
            _levels[level].Changed.Add(_ => Refresh());
            LabelOf(_levels[level].Object).Value = level.ToString();
        }
    }

    private void ShowTag(string tag)
    {
        var toggle = _tags.ShowNext();
        // The name must change before IsOn, because the handler reads it. If a toggle that was off
        // for A is reused for an enabled B, the event removes B, which changes nothing; under the
        // old name it would enable A and refresh again.
        toggle.Name = LabelOf(toggle).Value = tag;
        toggle.GetComponent<Toggle>()!.IsOn = !_logTagsDisabled.Contains(tag);
    }

    /// <summary>Refreshes only on a real change, because a reused toggle also raises its event when it is set up for another tag.</summary>
    private void SwitchTag(string tag, bool isOn)
    {
        if (isOn ? _logTagsDisabled.Remove(tag) : _logTagsDisabled.Add(tag))
            Refresh();
    }

    private static Text LabelOf(SceneObject toggle) => toggle.Find("Label")!.GetComponent<Text>()!;
}
