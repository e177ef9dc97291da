using Clientproto;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class MailboxTests : ServerTest
{
    [Fact]
    public async Task Letters_are_read_emptied_and_deleted()
    {
        var list = await ListAsync();
        Assert.Equal(12, list.Count);
        int[] page = [list[3].Index, list[1].Index];
        var letters = (await Client.AskAsync<S2C_GetMailList>(ID.MailGetMailList, new C2S_GetMailList { IndexList = { page } })).MailList;
        Assert.Equal(page, letters.Select(letter => letter.Index));
        Assert.All(letters, letter => Assert.InRange(Clock.Now, letter.SendTime, letter.ExpireTime));

        await Client.AskAsync<S2C_ReadMail>(ID.MailReadMail, new C2S_ReadMail { Index = page[0] });
        Assert.Equal([page[0]], (await ListAsync()).Where(letter => letter.ReadFlag).Select(letter => letter.Index));

        var drop = (await ReceiveAsync()).Drop;
        Assert.Equal(
            new Dictionary<int, int>
            {
                [1] = 5,
                [2] = 50,
                [10] = 1,
                [11] = 1,
            },
            drop.Resources.ToDictionary()
        );
        Assert.Equal(new Bubble { Ids = { 1152001 }, Nums = { 1 } }, drop.Bubble);
        Assert.Null((await ReceiveAsync()).Drop);

        Assert.Equal([page[0]], (await DeleteAsync()).IndexList); // the others are still to be read
        Assert.Equal(11, (await ListAsync()).Count);
        await AssertRefusedAsync(30003, ID.MailReadMail, new C2S_ReadMail { Index = page[0] });
    }

    [Fact]
    public async Task Deleting_spares_gifts_that_nobody_took()
    {
        foreach (var letter in await ListAsync())
            await Client.AskAsync<S2C_ReadMail>(ID.MailReadMail, new C2S_ReadMail { Index = letter.Index });
        await DeleteAsync();
        Assert.Equal(5, (await ListAsync()).Count);
        Assert.NotNull((await ReceiveAsync()).Drop);
    }

    [Fact]
    public async Task Letters_do_not_last_for_ever()
    {
        Clock.Now += 91 * 86400;
        Assert.Empty(await ListAsync());
    }

    /// <summary>The client holds the gifts, which are saved only with its next upload.</summary>
    [Fact]
    public async Task A_crash_before_the_next_upload_loses_no_gift()
    {
        await TakeAsync();
        await RestartAsync();
        await TakeAsync();

        await UploadAsync(new SetData { Scene = new Scene { SceneId = 1 } });
        await RestartAsync();
        Assert.Null((await ReceiveAsync()).Drop);
        await AssertRefusedAsync(30002, ID.InviteCodeUse, new C2S_InviteCodeUse { InviteCode = "SOUP" });

        async Task TakeAsync()
        {
            Assert.NotNull((await ReceiveAsync()).Drop);
            var code = await Client.AskAsync<S2C_InviteCodeUse>(ID.InviteCodeUse, new C2S_InviteCodeUse { InviteCode = " soup" });
            Assert.Equal(50, code.Drop.Resources[2]);
        }
    }

    private async Task<IList<SimpleMail>> ListAsync() =>
        (await Client.AskAsync<S2C_GetSimpleMailList>(ID.MailGetSimpleMailList, new C2S_GetSimpleMailList())).SimpleMailList;

    private Task<S2C_RecvAllMail> ReceiveAsync() => Client.AskAsync<S2C_RecvAllMail>(ID.MailRecvAllMail, new C2S_RecvAllMail());

    private Task<S2C_DelAllMail> DeleteAsync() => Client.AskAsync<S2C_DelAllMail>(ID.MailDelAllMail, new C2S_DelAllMail());
}
