using Clientproto;
using Game.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Ostrel.Core.Loggers;
using Tests.Framework;
using Tests.Game.Core;
using XlsxConvert.Auto.Uideblocking;

namespace Tests.Game.Player;

public sealed class LockTests
{
    private static UiBlockingModule Locks => HotfixApp.GetModule<UiBlockingModule>();

    private static Uideblocking_Uideblocking_Record Row(UiBlockType id, int type, int condition, int scene = 1) =>
        new()
        {
            Scene = scene,
            Id = (int)id,
            Type = type,
            Condition = condition,
        };

    private static string Unlocked(IEnumerable<UiLockState> locks) =>
        string.Join(' ', locks.Where(state => state.IsUnLocked()).Select(state => (UiBlockType)state.Id));

    [Fact]
    public void Buttons_appear_with_what_the_player_has_reached()
    {
        using var log = new LogRecorder(LogLevelDef.Error);
        using var game = new TestGame(
            new TestContent().Table(
                Row(UiBlockType.OrderUi, 4, 7),
                Row(UiBlockType.ShopUi, 4, 8),
                Row(UiBlockType.HeroUi, 1, 5),
                Row(UiBlockType.GotoUi, 2, 5),
                Row(UiBlockType.TaskUi, 3, 5),
                Row(UiBlockType.MysteryShopUi, 4, 1, scene: 2),
                Row(UiBlockType.OrderUi, 4, 1),
                Row(UiBlockType.MagicUi, 5, 1)
            )
        );
        Assert.Equal(
            ["Error Config: LoadLockStateByConfig repeat id!104", "Error Config: LoadLockStateByConfig get TriggerTypeDef fail! type = 5"],
            log.Lines.Where(line => line.Contains("LoadLockState"))
        );
        Assert.Empty(Unlocked(Locks.GetAllLockState(1)));

        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, new() { SceneId = 1, Level = 7 }));
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(1);
        var heard = Heard.Of(EventIdDef.UiBlockUnlocked);
        Assert.Equal("OrderUi", Unlocked(Locks.GetAllLockState(1)));
        Assert.Empty(Unlocked(Locks.GetAllLockState(2)));
        Assert.Empty(heard);

        Locks.ChangeLockState(UiBlockType.HeroUi, true);
        Locks.ChangeLockState(UiBlockType.AdBottle, true);
        Assert.Equal(["UiBlockUnlocked HeroUi"], heard);

        // The server's saved locks apply; unknown ids are ignored.
        GameEvents.Dispatch(
            EventIdDef.EnterGameAfter,
            new EnterGameContext(
                new()
                {
                    UnlockFuncs =
                    {
                        [(int)UiBlockType.HeroUi] = false,
                        [(int)UiBlockType.ShopUi] = true,
                        [999] = true,
                    },
                }
            )
        );
        Assert.Equal("OrderUi ShopUi", Unlocked(Locks.GetAllLockState(1)));
        var state = new SetData();
        Locks.Save(state);
        Assert.Equal(6, state.UnlockFuncs.Count);
        Assert.Equal([104, 106], state.UnlockFuncs.Where(entry => entry.Value).Select(entry => entry.Key).Order());
    }
}
