using GameEngine;
using Ostrel.UI;

namespace Tests.Game.Home;

public sealed class HomeButtonTests
{
    /// <summary>Every button of the main island's page: the level from which it is seen, and from which level on it opens what.</summary>
    private static readonly (string Button, int Seen, string Window, int Opens)[] _buttons =
    [
        ("MainTaskItem_0", 1, "MainTaskDialog", 1),
        ("BG", 1, "SettingPanel", 1), // the player's face
        ("ButtonSetting", 2, "SettingPanel", 2),
        ("ButtonMail", 2, "MailPanel", 2),
        ("ResourcesPower", 1, "ManualShopPanel", 1),
        ("ResourcesPower", 3, "ManualShopPanel", 3), // the video medal below the counter
        ("ResourcesGold", 1, "ShopPanel", 3),
        ("ResourcesDiamond", 1, "RechargeShopPanel", 3),
        ("ResourcesWorker", 2, "WorkerPanel", 5),
        ("ButtonCollection", 2, "PhotoAlbumDialog", 2),
        ("ButtonGameTask", 2, "GameTaskDialog", 2),
        ("ButtonFood", 3, "TheOrderPanel", 3),
        ("ButtonShop", 3, "ShopPanel", 3),
        ("ButtonShovel", 3, "ShovelTipDialog", 3),
        ("ButtonTask", 4, "DailyTaskDialog", 4),
        ("ButtonAd", 6, "DailyAdDialog", 6),
        ("ButtonBottle", 5, "", 5), // moves the camera
        ("ButtonGoTo", 5, "TravelDialog", 5),
        ("ButtonNoAds", 8, "NoAdsPanel", 8),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(20)]
    public void Each_level_shows_its_buttons_and_each_opens_its_window(int level)
    {
        using var game = new WholeGame(new() { Level = level });
        var buttons = new List<UIButton>();
        game.Find("MainHomePage")!.GetComponentsInChildren(buttons, includeInactive: false);
        var opened = new List<string>();
        foreach (var button in buttons.Where(button => button.Interactable).Select(button => button.Object).Where(game.CanTap).ToList())
        {
            game.Tap(button);
            game.Seconds(1);
            opened.Add($"{NameOf(button)}: {string.Join(' ', game.Windows)}");
            game.Given.WindowsClosed();
        }
        var expected = _buttons.Where(row => row.Seen <= level).Select(row => $"{row.Button}: {(row.Opens <= level ? row.Window : "")}");
        Assert.Equal(string.Join('\n', expected.Order()), string.Join('\n', opened.Order()));
    }

    /// <summary>A counter's plus button is named after its counter.</summary>
    private static string NameOf(SceneObject button) =>
        button.Path.Split('/').LastOrDefault(name => name.StartsWith("Resources", StringComparison.Ordinal)) ?? button.Name;
}
