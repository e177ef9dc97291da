/*
 * Runs the overlay through one registered instance, on which the static Open and Close act.
 * OnAwake registers it, collects the tabs and wires the buttons, so it has to run before the other
 * methods. Opening and switching tabs both end in Refresh, which clears and hides the tabs before
 * it rebuilds the selected one.
 */
using GameEngine;
using Ostrel.UI;

namespace Game.Development;

/// <summary>The developer console overlay. Its tabs are the children of "Tabs", in the order of the buttons in "TabBar".</summary>
public sealed class Console : ConsoleBasePanel
{
    private static Console? _instance;

    private readonly List<ConsoleBasePanel> _tabs = [];
    private UIButtonGroup _tabGroup = null!;

    public static bool IsOpen => _instance != null && _instance.Object.Active;

    public override GameConfig? GameConfig
    {
        // Set this after OnAwake, because the value is passed on only to tabs that are already in
        // the list.
        set
        {
            _tabs.ForEach(tab => tab.GameConfig = value);
            base.GameConfig = value;
        }
    }

    public override GameSettings? GameSettings
    {
        set
        {
            _tabs.ForEach(tab => tab.GameSettings = value);
            base.GameSettings = value;
        }
    }

    public static void Open()
    {
        if (Find() is not { } console)
            return;
        console.Transform.Parent?.SetAsLastSibling(); // above the canvases that were created later
        console.Show();
        console.Refresh();
    }

    public static void Close()
    {
        if (Find() is not { } console)
            return;
        console.Hide();
        console.Reset();
    }

    public override void Reset()
    {
        foreach (var tab in _tabs)
        {
            tab.Reset();
            tab.Hide();
        }
    }

    public override void Refresh()
    {
        Reset();
        // An index without a tab, such as -1, gives null; the overlay then stays open with its
        // tabs hidden.
        if (_tabs.ElementAtOrDefault(_tabGroup.SelectedIndex) is not { } selected)
            return;
        selected.Show();
        selected.Refresh();
    }

    protected override void OnAwake()
    {
        _instance = this;
        Object.Find("Tabs")!.GetComponentsInChildren(_tabs);
        Object.Find("Close")!.GetComponent<UIButton>()!.Clicked.Add(Close);
        _tabGroup = Object.Find("TabBar")!.GetComponent<UIButtonGroup>()!;
        _tabGroup.OnSelectedChanged.Add(_ => Refresh());
    }

    protected override void OnDestroyed()
    {
        // The check keeps a console that is destroyed late from unregistering another one that has
        // taken its place.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    private static Console? Find()
    {
        if (_instance != null)
            return _instance;
        EngineLog.Error("LoggerConsole instance not exist, please add Resources/Common/Console to your startup scene.");
        return null;
    }
}
