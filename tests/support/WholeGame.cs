using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using Clientproto;
using Desktop;
using Game;
using Game.Common;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.Module;
using Ostrel.Core.Loggers;
using Platform;
using Task = System.Threading.Tasks.Task;

namespace Tests;

/// <summary>
/// The whole game without a window: shipped content, the local server, the login and the pointer. See docs/testing.md. Create it in the
/// test method, not in the test class's constructor. This file holds its start and shutdown.
/// </summary>
public sealed partial class WholeGame : IDisposable
{
    private readonly string _testName;
    private readonly int _thread = Environment.CurrentManagedThreadId;
    private readonly List<string> _errors = [],
        _expectedErrors = [];
    private readonly Random _seeds;
    private Parts _parts = null!;
    private ServerTestClock _serverClock = null!;
    private bool _isRunning;

    /// <summary>True when the test has thrown since the last frame and is therefore already failing.</summary>
    private bool _hasThrown;

    /// <summary>Returns when the island can be played, or at the title screen if the options say so.</summary>
    public WholeGame(GameOptions? options = null, [CallerMemberName] string testName = "")
    {
        Options = options ?? new();
        (_testName, _seeds, Given) = (testName, new(Options.Seed), new(this));
        Logger.OnLogReceived += OnLog;
        AppDomain.CurrentDomain.FirstChanceException += OnThrown;
        try
        {
            Launch(Options.From?.Unpack(UserFolder) ?? Options.Start, isFirst: true);
            if (Options.StopsAtSplash)
                return;
            if (_parts.Server != null && Options is not { Lessons: true, Level: 1, Saved: null })
                ChangeSavedState(Arrange);
            if (Options.PressesPlay)
                Play();
        }
        catch
        {
            _hasThrown = true;
            Dispose();
            throw;
        }
    }

    /// <summary>May be replaced between two starts to simulate an update of the game.</summary>
    public GameOptions Options { get; set; }
    public Given Given { get; }

    /// <summary>The scripted outcome of purchases and videos.</summary>
    public SetChoice Choice { get; } = new();

    /// <summary>The input, sounds, opened links and wall clock of the current run.</summary>
    public Headless World { get; private set; } = null!;
    public GameLoop Loop { get; private set; } = null!;
    public string UserFolder { get; } = Directory.CreateTempSubdirectory("lampwick").FullName;
    public bool HasQuit => !_isRunning || Loop.Application.HasQuit;

    /// <summary>The error lines of all runs, also the expected ones.</summary>
    public IReadOnlyList<string> Errors
    {
        get
        {
            lock (_errors)
                return [.. _errors];
        }
    }

    public T Module<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    /// <summary>Error lines that contain this text do not fail the test.</summary>
    public void ExpectError(string text) => _expectedErrors.Add(text);

    /// <summary>Presses Play on the title screen and waits for the island.</summary>
    public void Play()
    {
        Tap("PlayBtn");
        UntilIsland();
    }

    /// <summary>Closes the window as a player does, which saves.</summary>
    public void Close()
    {
        World.Input.AskToClose();
        Until(() => Loop.Application.HasQuit, 5, "the window closes");
        End();
    }

    /// <summary>Ends the program abruptly, losing everything that is not yet on the server or in a file.</summary>
    public void Kill()
    {
        var files = Directory.GetFiles(UserFolder).ToDictionary(file => file, File.ReadAllBytes);
        if (_isRunning && _parts.Server is { } server)
            server.Mishaps = _ => new() { Code = Refused };
        End();
        foreach (string file in Directory.GetFiles(UserFolder))
            File.Delete(file);
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }

    /// <summary>Starts the program again, after closing it if it still runs.</summary>
    /// <param name="away">Time that passes in between.</param>
    /// <param name="saved">Changes the state on the server in between; its scene is the main island.</param>
    public void Restart(TimeSpan away = default, Action<SetData>? saved = null)
    {
        if (_isRunning)
            Close();
        Launch(World.Time.Now + away, isFirst: false);
        if (saved != null)
            ChangeSavedState(saved);
        if (Options.PressesPlay)
            Play();
    }

    /// <summary>Confirms a start-up notice that lets the game continue.</summary>
    public void GoOnToTitle()
    {
        Tap("MessageDialog/ButtonConfirm");
        UntilTitle();
    }

    public void KillAndRestart(TimeSpan away = default)
    {
        Kill();
        Restart(away);
    }

    public void Dispose()
    {
        bool hasFailed = _hasThrown;
        try
        {
            if (!hasFailed)
                AssertHealthy();
        }
        catch
        {
            hasFailed = true;
            throw;
        }
        finally
        {
            AppDomain.CurrentDomain.FirstChanceException -= OnThrown;
            if (hasFailed && _isRunning)
                SavePicture($"failed/{_testName}");
            End();
            Logger.OnLogReceived -= OnLog;
            Directory.Delete(UserFolder, recursive: true);
        }
        if (!hasFailed)
            AssertNoUnexpectedErrors();
    }

    /// <summary>Asserts that no unexpected error was logged and that the views match the items once they are at rest.</summary>
    public void AssertHealthy()
    {
        AssertNoUnexpectedErrors();
        if (!HasQuit && Board != null && Loop.Input.TouchCount == 0 && !Try(() => Board == null || FindDisagreement() == null, 6))
            Fail(FindDisagreement()!);
    }

    /// <summary>Fails the test with a description of the screen.</summary>
    [System.Diagnostics.CodeAnalysis.DoesNotReturn]
    public void Fail(string what) =>
        Assert.Fail(
            $"{what}\nWindows: {string.Join(", ", Windows)}. Seed: {Options.Seed}. Picture: artifacts/pictures/failed/{_testName}.png\n"
                + string.Join('\n', UnexpectedErrors().Take(3))
        );

    public void AssertNoUnexpectedErrors()
    {
        if (UnexpectedErrors().ToList() is { Count: > 0 } errors)
            Assert.Fail($"{errors.Count} errors in the log:\n{string.Join('\n', errors.Distinct().Take(5))}");
    }

    private IEnumerable<string> UnexpectedErrors() => Errors.Where(error => !_expectedErrors.Exists(error.Contains));

    /// <summary>Starts the program and runs it to its title screen.</summary>
    private void Launch(DateTimeOffset now, bool isFirst)
    {
        if (GameLoop.IsRunning)
            GameLoop.Current.Dispose(); // left behind by a test that failed
        World = Headless.Create(BuiltContent.Folder, UserFolder, new SoftwareGraphics { NeedsPixels = false });
        World.Time.Now = now;
        _serverClock = new(World.Time);
        Loop = new(
            World.Services with
            {
                Pack = Given.WithoutOffers(Options.Lessons ? Options : Given.WithoutStories(Options)).WithSpiritsAsAsked().Content,
                Random = new(_seeds.Next()),
                Graphics = Options.Graphics?.Invoke() ?? World.Graphics,
            }
        );
        Loop.Clips.Random = new(_seeds.Next());
        if (isFirst)
            PlayerPrefsUtils.SetInt(LanguageStrDef.PrefKeyLanguage, (int)Options.Language);
        foreach (var (key, value) in isFirst ? Options.Preferences : [])
            Loop.Preferences.SetString(key, value);
        var services = Options.AsksPlayer ? GameApp.Instance().Services : new OutsideServices(Choice, UserFolder);
        GameApp.Instance().Services = Options.Services?.Invoke(services) ?? services;
        WatchWindows();
        var serverRandom = new Random(_seeds.Next());
        _parts = new(server =>
            server with
            {
                Clock = _serverClock,
                Random = serverRandom,
                Rules = server.Rules with { FollowsCalendar = Options.Festivals },
            }
        );
        _isRunning = true;
        _parts.Start();
        if (Options.StopsAtSplash)
            Until(() => IsShown("SplashWindow") || IsShown("MessageDialog"));
        else
            UntilTitle();
    }

    private void UntilTitle()
    {
        Until(
            () => IsShown("LoginLayer") && !IsShown("HotfixWindow") || CanTap("MessageDialog/ButtonConfirm"),
            15,
            "the title screen",
            step: .1f
        );
        if (_parts.Server is { } running)
            running.Mishaps = OnCommand;
    }

    private void End()
    {
        if (!_isRunning)
            return;
        _isRunning = false;
        Loop.Application.NextQuitIsFinal = true;
        Loop.Application.Quit();
        Loop.Dispose();
        Task.Run(async () => await _parts.DisposeAsync()).GetAwaiter().GetResult();
    }

    private void OnLog(Logger.LogContext entry)
    {
        if (entry.Level < LogLevelDef.Error)
            return;
        lock (_errors)
            _errors.Add(entry.Content);
    }

    private void OnThrown(object? sender, FirstChanceExceptionEventArgs e) =>
        _hasThrown |= Environment.CurrentManagedThreadId == _thread && e.Exception is not OperationCanceledException;
}
