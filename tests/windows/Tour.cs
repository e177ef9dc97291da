using Game.Common;
using GameEngine;
using Hotfix.Engine.Views;
using Ostrel.Core.Loggers;

namespace Tests.Windows;

/// <summary>One started game in which the windows of a subject are opened one after the other, and each is inspected.</summary>
public abstract class Tour
{
    /// <summary>Windows are given time in coarse frames; nobody watches them move.</summary>
    private const float CoarseFrame = .2f;

    private Visit _visit = null!;

    /// <summary>The first word of the names of its pictures.</summary>
    public string Name => GetType().Name[..^nameof(Tour).Length].ToLowerInvariant();

    protected WholeGame Game { get; private set; } = null!;
    protected Given Given => Game.Given;
    protected abstract GameOptions Options { get; }

    /// <summary>Its windows are not translated.</summary>
    protected virtual bool IsForDevelopers => false;

    public void Run(Visit visit)
    {
        if (IsForDevelopers && visit.Language != LanguageType.English)
            return;
        var options = visit.OpenedViews == null ? Options : Options.WithConfig(new { verbose = (int)LogLevelDef.Debug });
        using var game = new WholeGame(options with { Language = visit.Language }, $"windows-{Name}-{visit.Language}");
        (Game, _visit, game.FrameLength) = (game, visit, .05f);
        visit.Started?.Invoke(game);
        Walk();
    }

    protected abstract void Walk();

    protected static string Text(string id) => Hotfix.Common.Utils.LocalizationUtils.GetLocalizedText(id);

    protected void Wait(double seconds) => Game.Seconds(seconds, CoarseFrame);

    /// <summary>Lets the screen come to rest, inspects it and takes its picture.</summary>
    /// <param name="path">What to inspect; without one, the topmost window, or else the home page.</param>
    protected void Look(string name, string? path = null, double after = 1.2)
    {
        Wait(after);
        Check(name, path);
        _visit.TakePicture(Game, $"{Name}-{name}");
    }

    /// <summary>Inspects the screen as it is, without a picture: for the many rows of a table that fill the same window.</summary>
    protected void Check(string name, string? path = null)
    {
        if (path != null)
            Game.Until(() => Game.IsShown(path), 3, $"{path} to be shown", step: .1f);
        var subjects = path != null ? Game.FindAll(path) : [Game.Window<UIPanel>()?.Object ?? Game.Find("HomeLayer")!];
        subjects.ForEach(subject => _visit.Inspect(Game, subject, $"{Name}-{name}"));
    }

    /// <summary>Taps a button and looks at what it has opened.</summary>
    protected void Open(string button, string name, string? path = null)
    {
        Game.Tap(button);
        Look(name, path);
    }

    /// <summary>Pans to the first popup of this name on the board and looks at it.</summary>
    protected void PanAndLook(string name, string popup)
    {
        Game.Until(() => Game.IsShown(popup), 3, $"{popup} to be shown", CoarseFrame);
        var target = Game.Find(popup)!;
        Game.Board!.BoardMovement.SetEndCameraPoint(target.Transform.Position, 1);
        Wait(3);
        _visit.Inspect(Game, target, $"{Name}-{name}");
        _visit.TakePicture(Game, $"{Name}-{name}");
    }

    /// <summary>Looks at each screenful of a list.</summary>
    protected void ScrollThrough(string listPath, string name)
    {
        var list = Game.Find(listPath)!.GetComponent<ScrollRect>()!;
        float Length(RectTransform part) => list.Vertical ? part.Rect.Height : part.Rect.Width;
        int screens = (int)Math.Ceiling(Length(list.Content!) / Length(list.Viewport!) - 1.01);
        for (int i = 1; i <= screens; i++)
        {
            list.NormalizedPosition = list.Vertical ? new(0, 1 - (float)i / screens) : new((float)i / screens, 0);
            Look($"{name}-{i + 1}", after: .6);
        }
    }

    /// <summary>Waits for a window and ends those that come before it.</summary>
    protected void WaitFor<T>()
        where T : UIPanel =>
        Game.Until(
            () =>
            {
                if (Game.Window<UIPanel>() is { } other and not T)
                    other.Recycle();
                return Game.Window<UIPanel>() is T;
            },
            20,
            typeof(T).Name,
            CoarseFrame
        );

    /// <summary>Ends the open windows and those that were waiting for their turn.</summary>
    protected void CloseAll(double quietSeconds = .4)
    {
        do Given.WindowsClosed();
        while (Game.Try(() => Game.Windows.Count > 0, quietSeconds, CoarseFrame));
    }
}
