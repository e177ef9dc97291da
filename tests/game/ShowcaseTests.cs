using System.Numerics;
using GameEngine;
using Ostrel.UI.Layout.Poolable;

namespace Tests.Game;

/// <summary>Everything that the engine can do, at once and on the real island: the picture lies in artifacts/pictures/showcase.png afterwards.</summary>
public sealed class ShowcaseTests
{
    private const long MostTextureBytes = 307L << 20;
    private const string FourScripts =
        "Light drives the fog back. Свет отгоняет туман. 灯光驱散雾气，岛上的朋友都醒了。 불빛이 안개를 몰아내요.";

    [Fact]
    public void A_full_island_with_a_dialog_a_figure_a_burst_and_a_sound()
    {
        using var game = new WholeGame();
        game.Given.AllAreasOpen();
        game.Given.Crowd(400);
        Assert.True(game.Items.Count >= 400);
        var (board, graphics) = (game.Board!, game.World.Graphics);

        var islander = new SceneObject("Islander", board.GoodsLayer);
        islander.Transform.Position = new(board.BoardCamera.Transform.Position.X - 4, board.BoardCamera.Transform.Position.Y - 2, 0);
        var figure = islander.AddComponent<Figure>();
        figure.Folder = "Assets/Bundles/Objects/Figures/tansy";
        figure.SortingLayer = SortingLayers.Operation;
        Assert.True(figure.Play("Idle", loop: true));
        var burst = Make("Assets/Bundles/Effects/Prefabs/EffGoodsAppear.prefab", islander.Transform);
        var sound = islander.AddComponent<AudioSource>();
        sound.Clip = game.Loop.Assets.Load<SoundSamples>("Assets/Bundles/Audio/Sounds/merge.ogg").Get<SoundSamples>();
        sound.Play();

        var dialog = OpenDialog(board.BoardCamera);
        var list = dialog.GetComponentInChildren<ScrollRect>()!;
        dialog.GetComponentInChildren<UIPoolableGridLayoutGroup>()!.ItemCount = 40;
        game.Seconds(.5);
        var (top, middle) = (list.VerticalNormalizedPosition, new Vector2(ScreenSize.Width / 2f, 320));
        game.World.Input.Press(middle);
        for (int i = 1; i <= 10; i++)
        {
            game.World.Input.Move(middle + new Vector2(0, 12 * i));
            game.Step();
        }
        game.World.Input.Release(middle + new Vector2(0, 120));
        game.Step();

        Assert.True(list.VerticalNormalizedPosition < top, "The list follows the finger.");
        Assert.True(dialog.Find("SafeArea/PanelBG/Words")!.GetComponent<Text>()!.GetHeight(700) > 40, "The text breaks into lines.");
        Assert.Contains(game.World.Sound.Voices, voice => ReferenceEquals(voice.Samples, sound.Clip));
        Assert.NotNull(burst.GetComponentInChildren<Particles>());
        Assert.InRange(graphics.LastFrame.Commands.Length, 1, 40);
        Assert.InRange(graphics.Textures.Values.Sum(texture => texture.Width * texture.Height * 4L), 1, MostTextureBytes);

        game.SavePicture("showcase");
    }

    private static SceneObject Make(string path, Transform parent) =>
        GameLoop.Current.Assets.Load<Prefab>(path).Get<Prefab>()!.Create(parent);

    private static SceneObject OpenDialog(Camera beside)
    {
        var screen = new SceneObject("Screen", rect: true);
        screen.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        screen.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        screen.AddComponent<Canvas>().Camera = new SceneObject("Eye").AddComponent<Camera>();
        Assert.NotSame(beside, screen.GetComponent<Canvas>()!.Camera);
        var dialog = Make("Assets/Bundles/UI/UIView/Setting/Prefabs/SettingIconDialog.prefab", screen.Transform);
        var words = new SceneObject("Words", dialog.Find("SafeArea/PanelBG")!.Transform, rect: true);
        words.Rect!.SizeDelta = new(700, 90);
        words.Rect.AnchoredPosition = new(0, -300);
        var text = words.AddComponent<Text>();
        (text.Style, text.Value) = ("label", FourScripts);
        return dialog;
    }
}
