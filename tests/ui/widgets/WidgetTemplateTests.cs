/*
 * Builds widgets from template strings and checks that the attributes alone give them their
 * behaviour, with no further set-up in code. The tests drive a game by hand: they make the nodes,
 * put them under a canvas where input or drawing needs one, advance frames, then read the
 * component or a drawn pixel.
 */
using GameEngine;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

/// <summary>Widgets that work from their template alone.</summary>
public sealed class WidgetTemplateTests
{
    public WidgetTemplateTests() => UICustomSetting.Localization = null; // loads the widget assembly, which registers its components

    [Fact]
    public void A_filter_has_the_patterns_of_its_template()
    {
        using var screen = new TestScreen();
        var field = Add(
                screen,
                """<UIInputField name="Field"><UIInputFieldFilter mode="allow" patterns="letter numerals"/></UIInputField>"""
            )
            .GetComponent<UIInputField>()!;
        // Typing goes to the selected field, so this comes before Type; the step after it lets the
        // field take the input before its text is read.
        field.Select();
        screen.Game.Input.Type("a!1");
        screen.Game.Step();
        Assert.Equal("a1", field.Text);
    }

    [Fact]
    public void A_sprite_animation_has_the_pictures_of_its_template()
    {
        const string kit = "Assets/Bundles/UI/UICommon/Kit/";
        using var game = new TestLoop(content: true);
        var image = Nodes
            .Make(
                $"""<UIImage name="Blink"><UISpriteAnimation sprites="{kit}tab-on.png {kit}close.png {kit}tab-off.png" names="tab"/></UIImage>""",
                game.World
            )
            .GetComponent<Image>()!;
        // Read before any time has passed, so the first picture must be in place as soon as the
        // template is made.
        Assert.EndsWith("tab-on.png", image.Sprite!.Path);
        game.Seconds(.21);
        Assert.EndsWith("tab-off.png", image.Sprite!.Path);
    }

    [Fact]
    public void A_scrollbar_and_its_list_follow_each_other()
    {
        using var screen = new TestScreen();
        var list = Add(
            screen,
            """
            <Object name="Page" size="300 200">
              <UIScrollRect name="List" size="200 200" direction="vertical">
                <Object name="Viewport" anchor="fill"><Object name="Content" anchor="fill-top" size="0 800"/></Object>
              </UIScrollRect>
              <UIScrollbar name="Bar" pos="130 0" size="20 200" direction="vertical" scroll="List">
                <UIImage name="Handle" anchor="fill"/>
              </UIScrollbar>
            </Object>
            """
        );
        var (scroll, handle) = (list.Find("List")!.GetComponent<ScrollRect>()!, list.Find("Bar/Handle")!.Rect!);
        // The viewport shows 200 of 800 units, so the handle is 200 * 200 / 800 = 50 long. Its
        // centre can travel 200 - 50 = 150, from 75 at the top to -75 at the bottom.
        Assert.Equal((50, 75), (handle.Size.Y, handle.LocalPosition.Y));
        // Half of the 150 units of travel, hence the position .5 below.
        screen.Drag(handle, new(0, -75));
        Assert.Equal(.5f, scroll.VerticalNormalizedPosition, .001f);
        // Now the other direction: 0 is the end of the list, and the bar follows in the next
        // frame, so the step is needed before the handle is read.
        scroll.VerticalNormalizedPosition = 0;
        screen.Game.Step();
        Assert.Equal(-75, handle.LocalPosition.Y, .01f);
    }

    [Fact]
    public void A_grey_image_is_as_dark_as_its_level()
    {
        var graphics = new SoftwareGraphics();
        using var game = new TestLoop(graphics: graphics);
        var canvas = TestScreen.AddCanvas("Canvas");
        // The canvas gets a camera of its own, through which the picture is drawn into the
        // software graphics that ColorAt reads.
        canvas.GetComponent<Canvas>()!.Camera = new SceneObject("Camera").AddComponent<Camera>();
        Nodes.Make("""<UIImage name="Picture" grey="true" greyLevel="0.4"/>""", game.World).Transform.SetParent(canvas, keepWorld: false);
        game.Step();
        // Samples the middle of the screen. The image has no sprite or colour of its own, so the
        // red channel should equal the grey level.
        Assert.Equal(.4f, graphics.ColorAt(ScreenSize.Width / 2f, ScreenSize.Height / 2f).R, .02f);
    }

    /// <summary>
    /// Steps one frame after attaching the nodes to the canvas, so callers can read sizes and
    /// positions straight away.
    /// </summary>
    private static SceneObject Add(TestScreen screen, string template)
    {
        var made = Nodes.Make(template, screen.Game.World);
        made.Transform.SetParent(screen.Canvas, keepWorld: false);
        screen.Game.Step();
        return made;
    }
}
