/*
 * Displays the purchase log file and lets a tester pick the failure case for purchases. OnOpen
 * loads the log, switches on the toggle of the pay module's current test case and only then
 * attaches the change handlers. From then on a toggle change writes the selected index back to the
 * pay module.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.GM;

/// <summary>Shows the purchase log and chooses the step at which the next purchases fail, for testing.</summary>
[Asset("Assets/Bundles/UI/UIView/GM/Prefabs/IAPDebugWindow.prefab")]
[UIView(UILevel.Window, fullScreen: true)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class IAPDebugWindow : UIPanel
{
    /// <summary>One toggle for each <see cref="PayModule.TestCase"/>, in that order; the first means no failure.</summary>
    [Component("SafeArea/TextSettings/ToggleGroup/ToggleStep${range}", 0, 6)]
    public List<UIToggle> ToggleSteps = null!;

    [Component("SafeArea/ScrollViewLog/Viewport/Content")]
    public UIText LogContent = null!;

    private readonly PayModule _payModule = GetModule<PayModule>();

    [ComponentEvent("SafeArea/ButtonRefreshLogs", ViewEventType.ButtonClick)]
    public void OnButtonRefreshLogsClick() => RefreshLogs();

    public void RefreshLogs()
    {
        try
        {
            // Sharing for reading and writing lets the log be read while another handle has it
            // open for writing.
            using var file = File.Open(
                GameApp.Instance().GetIAPController().GetLogFilePath(),
                FileMode.Open,
                FileAccess.Read,
                FileShare.ReadWrite
            );
            using var reader = new StreamReader(file);
            LogContent.Value = reader.ReadToEnd();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            // A missing or locked file ends up as text in the log area, so the window still opens.
            LogContent.Value = "Read IAP logs failed. \n" + error;
        }
    }

    [ComponentEvent("SafeArea/ButtonCopy", ViewEventType.ButtonClick)]
    public void OnButtonCopyClick()
    {
        // Copies what is displayed, which after a failed read is the error text.
        GameLoop.Current.Services.Window.Clipboard = LogContent.Value;
        HotfixApp.Instance().GetUIManager().AddTextNotification("已复制到系统剪贴板");
    }

    [ComponentEvent("SafeArea/ButtonClearOrders", ViewEventType.ButtonClick)]
    public void OnButtonClearLocalOrderClick() => _payModule.ClearLocalOrders();

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    public void OnButtonCloseClick() => Recycle();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        RefreshLogs();
        // Must come before RegisterToggles, otherwise switching on the stored toggle would already
        // trigger an update.
        ReadDebugStep();
        RegisterToggles();
        return true;
    }

    private void ReadDebugStep() => ToggleSteps[(int)_payModule.GetTestCase()].IsOn = true;

    private void RegisterToggles() => ToggleSteps.ForEach(toggle => toggle.Changed.Add(_ => UpdateDebugStep()));

    /// <summary>
    /// FindIndex gives -1 when no toggle is on; Math.Max turns that into 0, the case without
    /// failure.
    /// </summary>
    private void UpdateDebugStep() => _payModule.SetTestCase((PayModule.TestCase)Math.Max(0, ToggleSteps.FindIndex(toggle => toggle.IsOn)));
}
