/*
 * Shows a text dump of the trigger module while the panel is open. OnOpen starts a looped timer
 * whose update callback rebuilds the text through CreateDebugInfo, and OnClose cancels that timer.
 * CreateDebugInfo is static and appends to the builder it is given, so it needs no open panel.
 */
using System.Text;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.GM;

/// <summary>Lists the running and waiting triggers, updated in every frame.</summary>
[Asset("Assets/Bundles/UI/UIView/GM/Prefabs/DebugInfoPanel.prefab")]
[UIView(UILevel.Notification)]
public sealed class DebugInfoPanel : UIPanel
{
    [Component("SafeArea/Scroll View/Viewport/TextContent")]
    public UIText TextContent = null!;

    private readonly StringBuilder _sb = new();
    private GameTimer? _timer;

    public static void CreateDebugInfo(StringBuilder text)
    {
        var triggers = GetModule<UniversalTriggerModule>();
        text.AppendLine("UTM Debug Info: ");
        // Numbers are attached before the reversal, so three running triggers appear as 2, 1, 0
        // and keep their positions in the returned sequence.
        AppendList(text, "  - Running Triggers:", triggers.GetRunningTriggers().Index().Reverse());
        AppendList(text, "  - Waiting Triggers:", triggers.GetWaitingTriggers().Index());
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _timer = AttachTimer(1, null, OnUpdate, isLooped: true);
        return true;
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        _timer = null;
        return base.OnClose();
    }

    private void OnUpdate(float seconds)
    {
        // One builder serves all updates; without Clear each update would append another copy.
        CreateDebugInfo(_sb.Clear());
        TextContent.Value = _sb.ToString();
    }

    private static void AppendList(StringBuilder text, string heading, IEnumerable<(int Index, IUniversalTrigger Item)> triggers)
    {
        text.AppendLine(heading);
        foreach (string line in triggers.Select(trigger => $"{trigger.Index}. {trigger.Item.Dump()}").DefaultIfEmpty("<None>"))
            text.Append("    ").AppendLine(line);
    }
}
