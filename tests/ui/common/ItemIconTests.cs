/*
 * Checks an item cell that can be refilled with different contents. The constructor opens a window
 * and creates one cell in it, and the tests call Refresh with a goods or resource context, or with
 * none to empty the cell. They then read the picture, the quantity and the number of children in
 * the container, or count taps.
 */
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Game.UI.Common.ItemIcon;
using Tests.Game.Core;
using Tests.UI.Views;

namespace Tests.UI.Common;

public sealed class ItemIconTests : IDisposable
{
    private const int Cottage = 1101001;

    private readonly TestGame _screen = TestGame.WithViews();
    private readonly ItemIcon _icon;

    public ItemIconTests()
    {
        var owner = _screen.Open<WindowPanel>();
        _icon = _screen.Await(owner.CreateSubView<ItemIcon>(owner.Transform))!;
    }

    public void Dispose() => _screen.Dispose();

    /// <summary>
    /// Needs a child in the container, so read it only after a refresh that shows something.
    /// </summary>
    private Image Picture => _icon.Container.Transform.GetChild(0).Object.Find("IconMask/ImageIcon")!.GetComponent<Image>()!;
    private string Number => _icon.TextQuantity.Object.Active ? _icon.TextQuantity.Value : "";

    [Fact]
    public void Shows_one_thing_after_another()
    {
        _screen.Await(_icon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, Cottage, 1)));
        // A quantity of 1 shows no number, while the 20 below does.
        Assert.Equal(("Assets/Bundles/Objects/Goods1/Textures/cottage_1.png", ""), (Picture.Sprite!.Path, Number));
        _icon.SetGrayed(true);
        Assert.Equal(0, Picture.Material!.Saturation);
        _screen.Await(_icon.Refresh(ItemIconContext.FromResource(ResourceType.Gold, 20)));
        Assert.Equal(
            ("Assets/Bundles/UI/UICommon/Textures/Coin.png", "20", 1),
            (Picture.Sprite!.Path, Number, _icon.Container.Transform.ChildCount)
        );
        // The grey set on the cottage must not carry over to the coin.
        Assert.Null(Picture.Material);
        _screen.Await(_icon.Refresh());
        Assert.Equal((0, ""), (_icon.Container.Transform.ChildCount, Number));
    }

    [Fact]
    public void An_unknown_thing_is_logged_and_leaves_an_empty_cell()
    {
        _screen.Loop.ExpectErrors();
        // Refresh returns true even for goods it cannot find; only the empty container and the
        // logged error tell.
        Assert.True(_screen.Await(_icon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, 7, 1))));
        Assert.Equal(0, _icon.Container.Transform.ChildCount);
        Assert.Contains("There are no goods 7", Assert.Single(_screen.Loop.Errors));
    }

    [Fact]
    public void Can_be_tapped_unless_that_is_switched_off()
    {
        int clicks = 0;
        _icon.OnClick += () => clicks++;
        _screen.Tap(_icon.Transform);
        _icon.SetClickEnabled(false);
        _screen.Tap(_icon.Transform);
        Assert.Equal(1, clicks);
        // An empty refresh also switches tapping on again, so the last tap counts: 1 + 1 = 2.
        _screen.Await(_icon.Refresh());
        _screen.Tap(_icon.Transform);
        Assert.Equal(2, clicks);
    }
}
