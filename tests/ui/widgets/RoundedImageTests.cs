using GameEngine;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

public sealed class RoundedImageTests
{
    [Theory]
    [InlineData("radius=\"40\"", "####")]
    [InlineData("radius=\"40\" corners=\"15\"", "....")]
    [InlineData("radius=\"40\" corners=\"3\"", "..##")]
    [InlineData("radius=\"0\"", "####")]
    [InlineData("radius=\"0\" widthPercent=\"0.5\"", "....")]
    public void Its_corners_are_round_where_they_should_be(string attributes, string corners)
    {
        UICustomSetting.Localization = null; // loads the widget assembly, which registers its components
        var graphics = new SoftwareGraphics();
        using var game = new TestLoop(graphics: graphics);
        var canvas = TestScreen.AddCanvas("Canvas");
        canvas.GetComponent<Canvas>()!.Camera = new SceneObject("Camera").AddComponent<Camera>();
        Nodes
            .Make($"""<RoundedImage name="Picture" size="200 100" {attributes}/>""", game.World)
            .Transform.SetParent(canvas, keepWorld: false);
        game.Step();
        char Look(float x, float y) => graphics.ColorAt(ScreenSize.Width / 2f + x, ScreenSize.Height / 2f + y).R > .9f ? '#' : '.';
        Assert.Equal(corners, string.Concat(Look(97, 47), Look(-97, 47), Look(-97, -47), Look(97, -47)));
        Assert.Equal('#', Look(0, 47));
    }

    [Fact]
    public void It_keeps_the_proportions_of_its_picture()
    {
        using var screen = new TestScreen();
        var image = screen.Add("Picture", 100, 100).Object.AddComponent<RoundedImage>();
        image.Sprite = new()
        {
            Texture = screen.Game.Loop.Stage.Painter.White,
            Uv = new(0, 0, 1, 1),
            Size = new(200, 100),
        };
        Assert.Equal(new(-50, -25, 100, 50), image.GetDrawingDimensions(shouldPreserveAspect: true));
        Assert.Equal(new(-50, -50, 100, 100), image.GetDrawingDimensions(shouldPreserveAspect: false));
    }
}
