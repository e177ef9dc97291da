using System.Globalization;
using GameEngine;
using Hotfix.Common.Constant;
using Tests;

namespace Benchmarks;

/// <summary>
/// Saves what the player sees of an island: <c>picture out.png</c>. With <c>x y height</c> another part of it; <c>--open</c> lifts all fog;
/// <c>--island 2</c> shows another one.
/// </summary>
internal static class Picture
{
    public static void Save(string file, string[] options)
    {
        EngineLog.Written += Report;
        var graphics = new SoftwareGraphics();
        using var world = Headless.Create(BuiltContent.Folder, graphics: graphics);
        using var loop = new GameLoop(world.Services);
        int named = Array.IndexOf(options, "--island") + 1;
        int sceneId = named > 0 ? int.Parse(options[named], CultureInfo.InvariantCulture) : SceneDef.MainSceneId;
        using var island = new IslandGame(loop, sceneId, arrange: options.Contains("--open") ? () => Crowd.Fill(0) : null);
        island.Seconds(4);
        if (options is [var x, var y, var height, ..] && float.TryParse(x, CultureInfo.InvariantCulture, out float left))
            island.LookAt(new(left, float.Parse(y, CultureInfo.InvariantCulture)), float.Parse(height, CultureInfo.InvariantCulture) / 2);
        loop.Assets.FinishPictures();
        loop.Step(0);
        graphics.SavePng(file);
    }

    private static void Report(EngineLogKind kind, string text)
    {
        if (kind != EngineLogKind.Message)
            Console.Error.WriteLine($"{kind}: {text}");
    }
}
