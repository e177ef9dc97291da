using GameEngine;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

public sealed class SmallWidgetTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void A_click_is_a_release_on_the_same_spot()
    {
        var area = _screen.AddPicture("Area", 100, 100);
        var click = area.Object.AddComponent<UIClick>();
        int clicks = 0;
        click.OnClick.Add(() => clicks++);
        _screen.Tap(area);
        Assert.Equal(1, clicks);
        _screen.Drag(area, new(1, 0));
        click.Pause = true;
        _screen.Tap(area);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_dropdown_shows_what_was_chosen_from_its_list()
    {
        UICustomSetting.Localization = null; // loads the widget assembly, which registers its components
        var made = Nodes.Make(
            """
            <UIDropdown name="Size" size="200 50" value="1">
              <UIText name="Text" anchor="fill"/>
              <Column name="List" size="200 100">
                <UIButton name="S" size="200 50"><UIText name="Text" text="small"/></UIButton>
                <UIButton name="L" size="200 50"><UIText name="Text" text="large"/></UIButton>
              </Column>
            </UIDropdown>
            """,
            _screen.Game.World
        );
        made.Transform.SetParent(_screen.Canvas, keepWorld: false);
        SceneObject list = made.Find("List")!,
            text = made.Find("Text")!;
        Assert.Equal((false, "large"), (list.Active, text.GetComponent<UIText>()!.Value));
        _screen.Tap(made.Rect!);
        Assert.True(list.Active);
        _screen.Tap(list.Find("S")!.Rect!);
        Assert.Equal((false, "small", 0), (list.Active, text.GetComponent<UIText>()!.Value, made.GetComponent<UIDropdown>()!.Value));
    }

    [Fact]
    public void A_sprite_animation_runs_through_the_pictures_of_a_name()
    {
        var texture = _screen.Game.Loop.Stage.Painter.White;
        var sprites = new[] { "run_0", "walk_0", "run_1" }.Select(name => new Sprite
        {
            Texture = texture,
            Uv = new(0, 0, 1, 1),
            Size = new(9),
            Path = $"x/{name}.png",
        });
        var image = _screen.AddPicture("Runner", 50, 50).GetComponent<Image>()!;
        var animation = image.Object.AddComponent<UISpriteAnimation>();
        animation.SpriteAsset = new([.. sprites]);
        animation.SpriteNames = "run";
        var seen = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            seen.Add(Path.GetFileNameWithoutExtension(image.Sprite!.Path));
            _screen.Game.Seconds(.21);
        }
        Assert.Equal(["run_0", "run_1", "run_0", "run_1"], seen);
        animation.SpriteNames = "fly";
        Assert.Null(image.Sprite);
    }

    [Fact]
    public void A_scroll_view_tells_while_it_scrolls_by_itself()
    {
        var area = _screen.AddPicture("List", 100, 100);
        _screen.Add("Rows", 100, 500, _screen.Add("Viewport", 100, 100, area));
        var scroll = area.Object.AddComponent<UIScrollRect>();
        scroll.Vertical = true;
        var tween = scroll.DoNormalizedPosition(new(0, 0), .5f);
        _screen.Game.Seconds(.3);
        Assert.True(scroll.IsPlaying && scroll.VerticalNormalizedPosition is > 0 and < 1);
        tween.Kill();
        Assert.False(scroll.IsPlaying);
    }
}
