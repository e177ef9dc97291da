using System.Collections.Concurrent;
using Clientproto;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Login;
using LocalServer;
using Task = System.Threading.Tasks.Task;

namespace Tests;

/// <summary>Reads the server's state and injects server failures.</summary>
public sealed partial class WholeGame
{
    /// <summary>A return code for <see cref="Mishap.Code"/>.</summary>
    public const int Refused = (int)ReturnCode.Failed;

    /// <summary>The client times out after 30 seconds, so a reply that never comes is ended just after that.</summary>
    private static readonly TimeSpan _longestDelay = TimeSpan.FromSeconds(30.5);
    private static readonly HttpClient _http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>Chooses a failure or delay for each command, across restarts. Delays are in game time.</summary>
    public Func<ID, Mishap?>? Mishaps { get; set; }

    /// <summary>True while a mishap holds an answer back.</summary>
    public bool IsAnswerLate => _serverClock.HeldAnswers > 0;

    /// <summary>All commands that the game has sent.</summary>
    public ConcurrentQueue<ID> Commands { get; } = new();

    /// <summary>How many uploads the game has sent, in all runs.</summary>
    public int Uploads => Commands.Count(command => command == ID.SetData);

    /// <summary>The state in the server's file, with the main island as its scene.</summary>
    public SetData Accepted
    {
        get
        {
            var player = StoredPlayer;
            player.State.Scene = player.Islands.GetValueOrDefault(SceneDef.MainSceneId);
            return player.State;
        }
    }

    /// <summary>The state that an upload would contain now.</summary>
    public SetData State => Snapshot.CollectClientFullData();

    /// <summary>The whole player record in the server's file, with islands, mail and orders.</summary>
    internal Player StoredPlayer => new PlayerStore(Path.Combine(UserFolder, "server"), _ => { }).All().Single();

    /// <summary>Lets time pass until the next periodic upload has been answered.</summary>
    public void UntilSaved()
    {
        int uploads = Uploads;
        Until(() => Uploads > uploads, 11, "an upload", step: .1f);
        Step();
    }

    private Mishap? OnCommand(ID command)
    {
        Commands.Enqueue(command);
        var mishap = Mishaps?.Invoke(command);
        return mishap != null && (mishap.Delay < TimeSpan.Zero || mishap.Delay > _longestDelay)
            ? mishap with
            {
                Delay = _longestDelay,
            }
            : mishap;
    }

    private void Arrange(SetData state)
    {
        if (Options.From == null)
            state.Scene.Level = Options.Level;
        if (Options is { From: null, Level: >= 3 }) // a player at this level has had an oat field, which unlocks the kitchen
            state.UnlockFuncs[(int)UiBlockType.OrderUi] = true;
        if (Options is { From: null, Lessons: false })
        {
            Given.LessonsDone(state);
            Given.FirstTasks(state, sideTasksDone: !Options.Tasks);
        }
        Options.Saved?.Invoke(state);
    }

    /// <summary>Signs in with a second client while the game is at its title screen, and uploads a changed state.</summary>
    private void ChangeSavedState(Action<SetData> change)
    {
        var server = _parts.Server!;
        server.Mishaps = null;
        var envelope = new PackReq();
        var login = Send(ID.GuestLogin, new C2S_GuestLogin { MachineId = LoginModule.GetLoginInfo() }, S2C_Login.Parser);
        (envelope.Uid, envelope.Session) = (login.Uid, login.Session);
        var state = StoredPlayer.State;
        state.Scene = Send(ID.EnterScene, new C2S_EnterScene(), S2C_EnterScene.Parser).Scene;
        change(state);
        Send(ID.SetData, new C2S_SetData { SetData = state }, S2C_SetData.Parser);
        server.Mishaps = OnCommand;

        T Send<T>(ID command, IMessage request, MessageParser<T> parser)
            where T : IMessage<T>
        {
            (envelope.Cmd, envelope.ReqData) = ((uint)command, request.ToByteString());
            var reply = PackResp.Parser.ParseFrom(Task.Run(Post).GetAwaiter().GetResult());
            Assert.Equal(0, reply.Ret);
            return parser.ParseFrom(reply.RespData);
        }

        async Task<byte[]> Post()
        {
            using var body = new ByteArrayContent(envelope.ToByteArray()) { Headers = { ContentType = new("application/x-protobuf") } };
            using var reply = await _http.PostAsync(server.Address + "/command", body);
            return await reply.Content.ReadAsByteArrayAsync();
        }
    }
}
