/*
 * Opens the title screen and the loading panel together, gathers their texts, hidden ones
 * included, and measures them in each language. The loading tip is kept apart because its text
 * changes: nine tips are tried per language. AssertFits names the path and the text that ran out
 * of room.
 */
using Game;
using Game.Common;
using GameEngine;
using Hotfix.Engine;
using Ostrel.UI;

namespace Tests.Game.Login;

public sealed class LoginTextTests
{
    /// <summary>A text shrinks until it fits, so one at its smallest size has run out of room.</summary>
    [Fact]
    public void Every_language_fits_the_first_screens()
    {
        using var game = new WholeGame(Title.Of("quick"));
        HotfixApp.Instance().GetUIManager().ShowLoadingPanel();
        var texts = new List<UIText>();
        foreach (string screen in (string[])["LoginLayer", "LoadingPanel"])
            game.Find(screen)!.GetComponentsInChildren(texts, includeInactive: true);
        var tip = texts.Find(text => text.Object.Name == "TextTip")!;
        // A text whose least size is not below its font size cannot shrink, so it would fail the
        // check even when it fits.
        texts.RemoveAll(text => text == tip || text.LeastSize >= text.FontSize);

        foreach (var language in Enum.GetValues<LanguageType>())
        {
            GameApp.Instance().ChangeLanguage(language);
            // The texts were made in the earlier language and must take the new one before they
            // are measured.
            texts.ForEach(text => text.ApplyLocalization());
            Assert.All(texts, AssertFits);
            for (int i = 1; i <= 9; i++)
            {
                tip.SetLocalizeId($"ID_TIPSA_{i}");
                AssertFits(tip);
            }
        }
    }

    private static void AssertFits(Text text) => Assert.True(text.ShownSize > text.LeastSize, $"{text.Object.Path}: {text.Value}");
}
