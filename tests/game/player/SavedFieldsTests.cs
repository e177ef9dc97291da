using Clientproto;
using Google.Protobuf;

namespace Tests.Game.Player;

public sealed class SavedFieldsTests
{
    /// <summary>An upload is built from nothing, so a field that is loaded but not written again would be lost ten seconds after the start.</summary>
    [Fact]
    public void An_upload_gives_back_every_field_that_the_server_sent()
    {
        using var game = new WholeGame(
            new()
            {
                Level = 20,
                Festivals = true,
                Gifts = true,
                PressesPlay = false,
                Saved = state =>
                {
                    (state.Gold, state.Diamond, state.AccUseDiamond, state.NoAdsExpireTime) = (
                        5,
                        6,
                        7,
                        new GameOptions().Start.AddDays(1).ToUnixTimeSeconds()
                    );
                    (state.Scene.Exp, state.Scene.Stars, state.Scene.AccUseAction) = (1, 2, 3);
                    (state.Scene.TicketLow, state.Scene.TicketMiddle, state.Scene.TicketHigh) = (1, 2, 3);
                },
            }
        );
        for (int start = 0; start < 2; start++)
        {
            var sent = game.Accepted;
            game.Play();
            game.UntilSaved();

            Assert.Empty(FieldsOf(sent).Except(FieldsOf(game.Accepted)));
            game.Restart();
        }
    }

    /// <summary>Somebody who starts an older version of the game once, and then the newer one again, misses nothing.</summary>
    [Fact]
    public void What_only_a_newer_version_knows_stays_in_the_save()
    {
        const int News = 987654;
        using var game = new WholeGame(
            new()
            {
                Level = 6,
                Saved = state =>
                {
                    Given.TasksDone(state);
                    state.UnlockFuncs[News] = true;
                    state.Scene.AreaList.Add(new Area { Id = News, State = 2 });
                    state.Scene.Handbook[News] = true;
                    state.Scene.Materials[News] = 3;
                    state.Scene.MainTask.Tasks[News] = new() { Status = true };
                },
            }
        );
        game.ExpectError("GoodsConf_Goods_Record");
        game.Given.OnMurmurIsle();
        game.UntilSaved();
        game.Restart();
        game.UntilSaved();
        var (saved, island) = (game.Accepted, game.Accepted.Scene);
        Assert.True(saved.UnlockFuncs[News] && island.Handbook[News] && island.MainTask.Tasks[News].Status);
        Assert.Equal((2, 3), (island.AreaList.Single(area => area.Id == News).State, island.Materials[News]));
    }

    private static IEnumerable<string> FieldsOf(SetData state) => FilledFields(state).Concat(FilledFields(state.Scene));

    private static IEnumerable<string> FilledFields(IMessage message)
    {
        var empty = message.Descriptor.Parser.ParseFrom([]);
        return message
            .Descriptor.Fields.InDeclarationOrder()
            .Where(field => !Equals(field.Accessor.GetValue(message), field.Accessor.GetValue(empty)))
            .Select(field => field.FullName);
    }
}
