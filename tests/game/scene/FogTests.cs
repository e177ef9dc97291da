using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Tests.Game.Scenes;

public sealed class FogTests : BeachTests
{
    private const int FirstFog = 102;

    [Fact]
    public void The_next_two_areas_say_what_they_wait_for()
    {
        var popups = Beach.FindAll("FogLockedPopup");
        Assert.Equal(["2", "3"], popups.Select(popup => TextOf(popup, "ImageLevelLock/TextLevel")).Order());
        Assert.All(popups, popup => Assert.False(popup.Find("ImageLevelLock/ImageCheck")!.Active));
        Assert.All(popups, popup => Assert.False(popup.Find("ImageNpcLock/ImageCheck")!.Active));
    }

    [Fact]
    public void A_sign_is_not_cut_off_by_the_task_cards()
    {
        var sign = Beach.FindAll("FogLockedPopup").MaxBy(popup => popup.Transform.Position.X)!;
        Beach.PanTo(sign.Transform.Position);
        Beach.Step();
        Assert.Equal(1, sign.GetComponent<CanvasGroup>()!.Alpha);

        var camera = Beach.Board!.BoardCamera;
        Beach.PanTo(
            sign.Transform.Position
                + camera.ScreenToWorld(new(ScreenSize.Width, 0))
                - camera.ScreenToWorld(new(ScreenSize.Width / 2 + 50, 0))
        );
        Beach.Step();
        Assert.Equal(0, sign.GetComponent<CanvasGroup>()!.Alpha);
    }

    /// <summary>The area also needs Tansy, who is not home.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void What_is_there_has_a_tick(int level, bool isEnough)
    {
        Beach.Island.CurrentScene!.SetIntProperty(ScenePropertyType.Level, level);
        var popup = Beach.Await(
            Beach.Board!.CreateSubView<FogLockedPopup>(Beach.Board!.UIObject, HotfixApp.GetModule<AreaModule>().GetArea(106))
        )!;
        Assert.Equal((isEnough, false), (popup.ImageLevelCheck.Active, popup.ImageNpcCheck.Active));
        Assert.NotSame(popup.ImageNpcLock.Sprite, Beach.Loop.Assets.MissingSprite);
        Assert.Equal(1, popup.ImageNpc.Material!.Saturation); // the picture turns grey only when all conditions are met
    }

    [Fact]
    public void Enough_light_opens_an_area()
    {
        var popup = Assert.Single(Beach.FindAll("KeyPopup"));
        Assert.Equal(("0/1", false), (TextOf(popup, "SliderProgress/TextKeyProgress"), popup.Find("PanelBG")!.Active));
        HotfixApp.GetModule<SceneModule>().AddSceneResources(ResourceType.Key, 2, 0, null, true);
        Assert.Equal(("1/1", true), (TextOf(popup, "SliderProgress/TextKeyProgress"), popup.Find("PanelBG")!.Active));

        GameEvents.Dispatch(EventIdDef.SceneMovingTowardsFog, FirstFog);
        Beach.Seconds(3);
        var area = HotfixApp.GetModule<AreaModule>().GetArea(FirstFog)!;
        Beach.Tap(popup.Find("PanelBG/ButtonSend")!);
        Assert.Equal(AreaState.Activated, area.State);
        Assert.Equal(1, HotfixApp.GetModule<SceneModule>().CurrentKey);

        GameEvents.Dispatch(EventIdDef.FogUpdate); // while the fog lifts
        Assert.NotNull(FindFog());
        Beach.Seconds(4);
        Assert.Null(FindFog());
        Assert.Contains(
            Beach.Items,
            item => item.State == GoodsState.Normal && HotfixApp.GetModule<BlockModule>().GetBlock(item.Location)!.AreaId == FirstFog
        );
        Assert.Equal(Beach.Items.Count(item => item.State == GoodsState.Locked), Clouds("EFF_YunWuJSuoDingBai"));
        Assert.Equal(Beach.Items.Count(item => item.State == GoodsState.Unactivated), Clouds("EFF_YunWuSuoDingZi"));
    }

    private SceneObject? FindFog() =>
        Beach.Board!.AirLayer.Find($"Fog-{FirstFog}") is { } place && Beach.Board!.AirLayer.ChildCount > 0
            ? Children(Beach.Board!.AirLayer).FirstOrDefault(child => child.Name == place.Name && child.Find("Fog") != null)
            : null;

    private int Clouds(string name) => Children(Beach.Board!.GoodsLayer).Count(item => item.Find(name) is { ActiveInHierarchy: true });

    private static IEnumerable<SceneObject> Children(Transform parent) =>
        Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Object);

    private static string TextOf(SceneObject popup, string path) => popup.Find(path)!.GetComponent<UIText>()!.Value;
}
