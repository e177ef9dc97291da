using System.Text.Json;
using Game;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.State;
using LocalServer;
using Platform;

namespace Tests.Game.Login;

/// <summary>The game from its title screen on, as a player sees it, against the real server in this process.</summary>
public sealed class LoginGame : IDisposable
{
    private readonly DirectoryInfo _players = Directory.CreateTempSubdirectory("server");

    /// <param name="channel">The shop that the game came from; the default is none.</param>
    /// <param name="prepare">Runs before the game starts.</param>
    /// <param name="services">Puts others in the place of some of the outside services.</param>
    /// <param name="graphics">For a look at the screen.</param>
    public LoginGame(
        string channel = "local",
        Action? prepare = null,
        Func<OutsideServices, OutsideServices>? services = null,
        SoftwareGraphics? graphics = null
    )
    {
        Loop = new(content: true, graphics);
        Server = Task.Run(() =>
                GameServer.StartAsync(
                    new()
                    {
                        DataFolder = _players.FullName,
                        Rules = TableRules.Read(name => Loop.Loop.Assets.Pack.Read($"{GameApp.ConfigsPath}/{name}")),
                    }
                )
            )
            .GetAwaiter()
            .GetResult();
        var app = GameApp.Instance();
        app.Services = services?.Invoke(app.Services) ?? app.Services;
        app.LoadAndParseConfig(
            JsonSerializer.Serialize(
                new
                {
                    channel,
                    platformUrl = Server.Address,
                    appId = "app-1",
                    release = 1,
                }
            ),
            "{}"
        );
        app.LoadLocalManifest();
        app.Initialize();
        prepare?.Invoke();
        Loop.Step();
        Hotfix.Program.Start();
        StepUntil(() => IsShown("LoginLayer"), "The title screen opens.");
        Loop.Seconds(.5);
    }

    public TestLoop Loop { get; }
    public GameServer Server { get; }

    public bool HasQuit => Loop.Loop.Application.HasQuit;
    public static GameStateName? State => HotfixApp.Instance().GetGameStateManager().GetCurrentState()?.GetName();

    /// <summary>Requests take real time, so the game must not run far ahead of them: it would give up waiting.</summary>
    public void StepUntil(Func<bool> condition, string what)
    {
        for (int i = 0; i < 3000 && !condition(); i++)
        {
            Loop.Step();
            Thread.Sleep(5);
        }
        Assert.True(condition(), what);
    }

    public void StepUntilIsland() => StepUntil(() => State == GameStateName.HomeState && !IsShown("LoadingPanel"), "The island opens.");

    /// <summary>Presses a button where the player sees it.</summary>
    public void Tap(string path)
    {
        Assert.True(IsShown(path), $"{path} cannot be seen.");
        var button = Find(path)!;
        var camera = button.GetComponentInParent<Canvas>()!.Camera!;
        Loop.Input.Tap(camera.WorldToScreen(button.Transform.ToWorld(new(button.Rect!.Rect.Center, 0))));
        Loop.Step();
    }

    public static bool IsShown(string path) => Find(path) is { ActiveInHierarchy: true };

    public static string TextOf(string path) => Find(path)!.GetComponent<Text>()!.Value;

    /// <summary>Anywhere, by the end of its path.</summary>
    public static SceneObject? Find(string path)
    {
        var all = new List<Transform>();
        foreach (var root in GameLoop.Current.Scenes.All.SelectMany(scene => scene.Roots))
            root.GetComponentsInChildren(all, includeInactive: true);
        return all.Find(at => ("/" + at.Object.Path).EndsWith("/" + path, StringComparison.Ordinal))?.Object;
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
        _players.Delete(recursive: true);
    }
}
