/*
 * Keeps a stack of the panels that open over a screen, fed by the create and recycle events that
 * panels dispatch. OnOpen subscribes to them and starts the music; OnClose undoes both and
 * recycles what is left on the stack. Each change of the stack runs UpdateVisibility, and then the
 * new count and the full-screen changes are announced.
 */
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

/// <summary>
/// A whole screen of the game, with its music. It stacks the windows, dialogs and guide overlays that open over it, and hides everything
/// below a full-screen panel.
/// </summary>
public abstract class UILayer : UIPanel
{
    /// <summary>The panel stack, bottom first.</summary>
    private readonly List<UIPanel> _panels = [];
    private readonly List<uint> _listeners = [];
    /// <summary>
    /// Zero means that there is no music to stop.
    /// </summary>
    private int _musicId;

    /// <summary>The number of open windows, dialogs and guide overlays.</summary>
    public int GetInLayerUICount() => _panels.Count;

    private int FullScreenCount => _panels.Count(IsFullScreen);

    protected override Task<bool> OnOpen(object? context)
    {
        _listeners.Add(GameEvents.Dispatcher.AddEventListener(OnCreatePanel, (int)EventIdDef.UICreatePanel));
        _listeners.Add(GameEvents.Dispatcher.AddEventListener(OnRecyclePanel, (int)EventIdDef.UIRecyclePanel));
        if (GetType().GetCustomAttributeEx<BackgroundMusicAttribute>(inherit: false) is { } music)
            _musicId = PlayMusicById(music.GetCfgId());
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // The listeners go first, because recycling a panel dispatches UIRecyclePanel, and
        // OnRecyclePanel would then update visibility and counts during the teardown.
        foreach (uint listener in _listeners)
            GameEvents.Dispatcher.RemoveEventListener(listener);
        _listeners.Clear();
        if (_musicId > 0)
            StopMusic(_musicId);
        _musicId = 0;
        while (_panels.Count > 0)
        {
            var panel = _panels[^1];
            _panels.RemoveAt(_panels.Count - 1);
            panel.Recycle();
        }
        return base.OnClose();
    }

    protected override bool OnShow()
    {
        // Iterates over a copy, since showing a panel may open or close others and change the
        // stack. Panels covered by a full-screen one stay in the cache, because SetVisible leaves
        // their temporary hiding alone.
        foreach (var panel in _panels.ToArray())
            panel.SetVisible(true);
        return base.OnShow();
    }

    protected override bool OnHide()
    {
        foreach (var panel in Enumerable.Reverse(_panels.ToArray()))
            panel.SetVisible(false);
        return base.OnHide();
    }

    private void OnCreatePanel(IEvent e)
    {
        Logger.Debug(LogTagDef.UI, $"UILayer {GetType()} OnCreatePanel");
        if (!e.TryGetContext<UIPanel>(out var panel) || panel.GetViewAttribute() is not { IsInlayerUI: true })
            return;
        _panels.Add(panel);
        UpdateVisibility();
        GameEvents.Dispatch(EventIdDef.UIInLayerUICountChanged, _panels.Count);
        // Dispatched on the step from 0 to 1 full-screen panels; a second one on top makes the
        // count 2 and sends nothing.
        if (IsFullScreen(panel) && FullScreenCount == 1)
            GameEvents.Dispatch(EventIdDef.UIFullScreenOpen);
    }

    private void OnRecyclePanel(IEvent e)
    {
        Logger.Debug(LogTagDef.UI, $"UILayer {GetType()} OnRecyclePanel");
        // Views compare by reference here, so a panel is found even if its object is destroyed.
        // Panels outside the stack give -1 and are ignored.
        int index = e.TryGetContext<UIPanel>(out var panel) ? _panels.LastIndexOf(panel) : -1;
        if (index < 0)
            return;
        bool wasFullScreen = IsFullScreen(_panels[index]);
        _panels.RemoveAt(index);
        UpdateVisibility();
        GameEvents.Dispatch(EventIdDef.UIInLayerUICountChanged, _panels.Count);
        if (wasFullScreen && FullScreenCount == 0)
            GameEvents.Dispatch(EventIdDef.UIFullScreenRecycle);
    }

    private static bool IsFullScreen(UIPanel panel) => panel.GetViewAttribute() is { } place && place.GetFullScreen();

    /// <summary>Hides the panels below the topmost full-screen one and sorts the visible ones into stack order.</summary>
    private void UpdateVisibility()
    {
        bool isVisible = true;
        for (int i = _panels.Count - 1; i >= 0; i--)
        {
            if (isVisible)
            {
                // Going from the top down and putting each panel behind the rest leaves the bottom
                // one first. With A, full-screen F and B, bottom first, B and then F are placed,
                // giving F, B, while A is hidden.
                _panels[i].RecoverFromTempHide();
                _panels[i].SetAsFirstSibling();
            }
            else
                _panels[i].TempHide();
            // Updated after the panel itself is handled, so a full-screen panel hides what is
            // below it but not itself.
            isVisible &= !IsFullScreen(_panels[i]);
        }
        // The layer lies below the whole stack, so one full-screen panel anywhere in it hides the
        // layer too.
        if (isVisible)
            RecoverFromTempHide();
        else
            TempHide();
    }
}
