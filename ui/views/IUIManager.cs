using GameEngine;
using Hotfix.Game.UI.Home;

namespace Hotfix.Engine.Views;

/// <summary>The screen: its layers, the canvases by the names of their levels, and the panels that are always there.</summary>
public interface IUIManager : IRequestScreen
{
    /// <summary>False when the new layer could not be made; the old one is gone then, too.</summary>
    Task<bool> ChangeLayer(Type layerType, object? context = null);

    /// <summary>Open windows, dialogs and guide overlays.</summary>
    int GetInLayerUICount();

    RectTransform? GetCanvasByViewLevel(string uiLevel);
    void AddCanvas(string uiLevel, RectTransform canvas);
    void RemoveCanvas(string uiLevel);

    void ShowLoadingPanel(bool isLogin = true);
    void HideLoadingPanel();

    /// <summary>While it is off, requests and new views show no waiting panel.</summary>
    void SetWaitingEnable(bool enable);

    /// <summary>A short message. One that waits for its turn already is not added again.</summary>
    void AddTextNotification(string text);

    /// <summary>A tip about things on the board. Ends when it has been shown.</summary>
    Task AddNotification(NotificationContext context);
}
