using System.Text;
using Game;
using GameEngine;

namespace Tests.Shell;

/// <summary>The program without a window, from its first scene on, with a server that answers as the test says.</summary>
public sealed class TestProgram : IDisposable
{
    /// <param name="logic">Notes its calls when none is given.</param>
    public TestProgram(GameLogic? logic = null)
    {
        logic ??= new(() => Calls.Add("Start"), () => Calls.Add("OnApplicationQuit"));
        new GameProgram(logic, () => Task.FromResult(new OwnServerStart(Server.Address))).Open().Forget();
    }

    /// <summary>As the desktop starts it.</summary>
    internal TestProgram(global::Desktop.Parts parts) => parts.Start();

    public TestLoop Loop { get; } = new(content: true);
    public TestServer Server { get; } = new();
    public List<string> Calls { get; } = [];

    public bool HasQuit => Loop.Loop.Application.HasQuit;

    public void AnswerVersion(string json, int status = 200) => Server.Answer = _ => (status, Encoding.UTF8.GetBytes(json));

    /// <summary>The network takes real time, so the game must not run ahead of it.</summary>
    public void StepUntil(Func<bool> condition, string what)
    {
        for (int i = 0; i < 3000 && !condition(); i++)
        {
            Loop.Step();
            Thread.Sleep(1);
        }
        Assert.True(condition(), what);
    }

    /// <summary>Presses a button where the player sees it.</summary>
    public void Tap(string path)
    {
        var button = SceneObject.FindByPath(path)!;
        var camera = button.GetComponentInParent<Canvas>()!.Camera!;
        Loop.Input.Tap(camera.WorldToScreen(button.Transform.ToWorld(new(button.Rect!.Rect.Center, 0))));
        Loop.Step();
    }

    public static bool IsShown(string path) => SceneObject.FindByPath(path) is { ActiveInHierarchy: true };

    public static string TextOf(string path) => SceneObject.FindByPath(path)!.GetComponent<Text>()!.Value;

    public void Dispose()
    {
        Loop.Loop.Application.NextQuitIsFinal = true;
        Loop.Loop.Application.Quit();
        Loop.Dispose();
        Server.Dispose();
    }
}
