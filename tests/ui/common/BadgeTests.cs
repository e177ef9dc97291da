/*
 * Checks that a badge view shows its dot only while the tree node of the id passed as its context
 * has a value, and that an empty id leaves it hidden with one logged error.
 */
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.Core.Loggers;
using Tests.Framework;
using Tests.Game.Core;
using Tests.UI.Views;

namespace Tests.UI.Common;

public sealed class BadgeTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();

    public void Dispose() => _screen.Dispose();

    private BadgeViewV1 Make(string badgeId)
    {
        var owner = _screen.Open<WindowPanel>();
        return _screen.Await(
            owner.CreateSubView<BadgeViewV1>(owner.Transform, "Assets/Bundles/UI/UICommon/Kit/Badge.prefab", context: badgeId)
        )!;
    }

    [Fact]
    public void Follows_the_value_of_its_id()
    {
        var dot = Make(BadgeIdDef.MailWindow);
        var node = HotfixApp.GetModule<BadgeModule>().Tree.GetNode(BadgeIdDef.MailWindow)!;
        Assert.False(dot.Object.Active);
        node.SetRawValue(3);
        // The dot is read only after half a second of game time, not directly after the value is
        // set; 3 shows it and 0 hides it again.
        _screen.Loop.Seconds(.5);
        Assert.True(dot.Object.Active);
        node.SetRawValue(0);
        _screen.Loop.Seconds(.5);
        Assert.False(dot.Object.Active);
    }

    [Fact]
    public void A_wrong_id_is_logged_and_nothing_is_seen()
    {
        using var log = new LogRecorder(LogLevelDef.Error);
        Assert.False(Make("").Object.Active);
        Assert.Single(log.Lines);
    }
}
