using Clientproto;
using Google.Protobuf;
using LocalServer;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class MishapTests : ServerTest
{
    [Fact]
    public async Task Answers_go_wrong_on_demand()
    {
        Next(new Mishap { Code = 30002 });
        await AssertRefusedAsync(30002, ID.EnterScene, new C2S_EnterScene());

        Next(new Mishap { Reply = new S2C_EnterScene { Gold = 7 } });
        Assert.Equal(7, (await EnterAsync()).Gold);

        Next(new Mishap { Body = "<html>"u8.ToArray() });
        await Assert.ThrowsAsync<InvalidProtocolBufferException>(EnterAsync);

        Next(new Mishap { Delay = Timeout.InfiniteTimeSpan });
        using var impatience = new CancellationTokenSource(100);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() =>
            Client.SendAsync(ID.EnterScene, new C2S_EnterScene(), impatience.Token)
        );

        Server.Mishaps = null;
        Assert.Equal(200, (await EnterAsync()).Gold);

        void Next(Mishap mishap) => Server.Mishaps = command => command == ID.EnterScene ? mishap : null;
    }

    [Fact]
    public async Task A_request_without_an_answer_does_not_hold_up_the_end()
    {
        var arrival = new TaskCompletionSource();
        Server.Mishaps = _ =>
        {
            arrival.SetResult();
            return new Mishap { Delay = Timeout.InfiniteTimeSpan };
        };
        var request = Client.SendAsync(ID.EnterScene, new C2S_EnterScene());
        await arrival.Task;

        await RestartAsync().WaitAsync(TimeSpan.FromSeconds(5));
        await Assert.ThrowsAnyAsync<Exception>(() => request);
    }
}
