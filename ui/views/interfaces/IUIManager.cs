using GameEngine;
using Hotfix.Game.UI.Common.Permanent;

namespace Hotfix.Engine.Views;

/// <summary>Owns the screen: the layers, the canvas of each UI level, and the permanent panels.</summary>
public interface IUIManager : IRequestScreen
{
    /// <summary>Returns false when the new layer could not be created; the old layer has been left even then.</summary>
    Task<bool> ChangeLayer(Type layerType, object? context = null);

    /// <summary>The number of open windows, dialogs and guide overlays.</summary>
    int GetInLayerUICount();

    RectTransform? GetCanvasByViewLevel(string uiLevel);
    void AddCanvas(string uiLevel, RectTransform canvas);
    void RemoveCanvas(string uiLevel);

    void ShowLoadingPanel(bool isLogin = true);
    void HideLoadingPanel();

    /// <summary>While waiting is disabled, requests and loading views show no waiting panel.</summary>
    void SetWaitingEnable(bool enable);

    /// <summary>The waiting panel is up: a view is loading or a request is under way.</summary>
    bool IsWaiting { get; }

    /// <summary>Queues a short message, unless the same text is already queued.</summary>
    void AddTextNotification(string text);

    /// <summary>Shows a merge tip or a key tip and completes when it has been shown.</summary>
    Task AddNotification(NotificationContext context);
}
