using Hotfix.Game.UI.GM;

namespace Tests.Game.Settings;

internal static class SettingsPlay
{
    /// <summary>Waits for animations to end and saves a screenshot.</summary>
    public static void Look(this WholeGame game, string name)
    {
        game.Seconds(1);
        game.SavePicture("settings/" + name);
    }

    /// <summary>Replaces the text of an input field.</summary>
    public static void Fill(this WholeGame game, string field, string text)
    {
        game.Tap(field);
        game.Press(GameEngine.Key.A, control: true);
        game.Type(text);
    }

    /// <summary>Types a line into the console, which it opens if need be, and gives the answer.</summary>
    public static string Command(this WholeGame game, string line)
    {
        if (!game.IsOpen<GMWindow>())
            game.Tap("ButtonGM");
        game.Fill("GMWindow/InputField", line);
        game.Tap("GMWindow/ButtonSend");
        return game.Module<Hotfix.Game.Modules.GMModule>().GetMessage();
    }
}
