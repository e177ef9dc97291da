using GameEngine;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Plot;
using Hotfix.Game.UI.Popup;
using Tests.Game.Guide;

namespace Tests.Players.Journey.Chores;

/// <summary>Reads stories and closes whatever window or popup is open. Chores that open a window may leave it to this one.</summary>
internal sealed class CloseWindows(Keeper keeper) : Chore(keeper)
{
    private const int SecondsPerLine = 3;

    /// <summary>The buttons that close a window and cost nothing, the most usual first.</summary>
    private static readonly string[] _waysOut = ["ButtonClose", "CloseButton", "ButtonCancel", "ButtonRed", "ButtonOk", "ButtonConfirm"];

    public override bool TryDo()
    {
        if (Game.IsOpen<PlotPanel>())
            Game.ReadStory(() => Game.Step(SecondsPerLine));
        else if (Game.Window<UIPanel>() is { } window)
            Close(window);
        else if (Game.Board == null)
            Game.UntilIsland();
        else if (Game.TopAt(Pupil.Middle)?.GetComponentInParent<Backdrop>() != null)
            CloseItemPopup();
        else
            return false;
        return true;
    }

    private void Close(UIPanel window)
    {
        Game.Step(1);
        if (window == null || Game.Window<UIPanel>() != window)
            return;
        var button = _waysOut.SelectMany(name => Game.FindAll($"{window.Object.Name}/{name}")).FirstOrDefault(Game.CanTap);
        if (button != null)
            Hand.Tap(button);
        else
            Hand.Tap(new System.Numerics.Vector2(30, ScreenSize.Height / 2f));
        Game.Try(() => Game.Window<UIPanel>() != window, 1.2);
    }

    private void CloseItemPopup()
    {
        if (!Game.Try(() => Game.TopAt(Pupil.Middle)?.GetComponentInParent<Backdrop>() == null, .5))
            Hand.Tap(Game.FindGround(default) ?? Pupil.Middle);
    }
}
