using System.Globalization;
using Hotfix.Common.Constant;

namespace Tests.Benchmarks;

/// <summary>
/// Saves what the player sees of an island, without the interface: <c>picture out.png</c>. With <c>x y height</c> another part of it;
/// <c>--open</c> lifts all fog; <c>--island 2</c> shows another one.
/// </summary>
internal static class Picture
{
    public static void Save(string file, string[] options)
    {
        Console.SetOut(TextWriter.Null); // the game's log
        using var game = new WholeGame();
        int named = Array.IndexOf(options, "--island") + 1;
        if (named > 0 && int.Parse(options[named], CultureInfo.InvariantCulture) is not SceneDef.MainSceneId and var sceneId)
            game.Given.OnIsland(sceneId);
        if (options.Contains("--open"))
        {
            game.Given.AllAreasOpen();
            game.Seconds(90, step: .5f); // the fog lifts from one area after another
        }
        game.Seconds(4);
        game.Given.WindowsClosed();
        game.Find("HomeLayer")!.Active = false;
        if (options is [var x, var y, var height, ..] && float.TryParse(x, CultureInfo.InvariantCulture, out float left))
            game.Given.Camera(new(left, float.Parse(y, CultureInfo.InvariantCulture)), float.Parse(height, CultureInfo.InvariantCulture));
        game.Step();
        game.SavePicture(Path.GetFullPath(file));
    }
}
