using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Stands in until there are views: it has no screen.</summary>
public sealed class UIManager : ClientManager, IUIManager
{
    public override Task Activate() => Task.CompletedTask;
    public override Task Deactivate() => Task.CompletedTask;

    public Task<bool> ChangeLayer(Type layerType, object? context = null) => Task.FromResult(false);
    public int GetInLayerUICount() => 0;
    public RectTransform? GetCanvasByViewLevel(string uiLevel) => null;
    public void AddCanvas(string uiLevel, RectTransform canvas) { }
    public void RemoveCanvas(string uiLevel) { }
    public void ShowLoadingPanel(bool isLogin = true) { }
    public void HideLoadingPanel() { }
    public void SetWaitingEnable(bool enable) { }
    public void ShowWaitingPanel() { }
    public void HideWaitingPanel() { }
    public void AddTextNotification(string text) => Logger.Info(LogTagDef.UI, text);
    public void AddTextNotificationId(string textId) => AddTextNotification(LocalizationUtils.GetLocalizedText(textId));
    public void AddTextNotificationId(string textId, params object[] args) => AddTextNotification(LocalizationUtils.GetLocalizedText(textId, args));
}
