using Clientproto;
using Google.Protobuf;
using LocalServer;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

/// <summary>A server on a folder of its own, and a client that is signed in to it.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    protected const int SpiritArea = 2102;

    protected static readonly GameRules Rules = new()
    {
        Offers = [new(EmShopType.Diamond, 101, 99), new(EmShopType.Island, 101, 299)],
        Activities = [new(61, 1, 3600, 0), new(63, 12, 3600, 4), new(64, 12, 3600, 4)],
        SpiritArea = SpiritArea,
    };

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    protected ServerTest() =>
        Options = new ServerOptions
        {
            DataFolder = _folder.FullName,
            Rules = Rules,
            Clock = Clock,
            Log = Write,
            LogError = Write,
        };

    protected ServerOptions Options { get; }

    protected ManualClock Clock { get; } = new();

    protected List<string> Log { get; } = [];

    private protected TestClient Client { get; private set; } = null!;

    protected GameServer Server { get; private set; } = null!;

    public async Task InitializeAsync()
    {
        Server = await GameServer.StartAsync(Options);
        Client = new TestClient(Server.Address);
        await Client.LogInAsync();
    }

    public async Task DisposeAsync()
    {
        Client.Dispose();
        await Server.DisposeAsync();
        _folder.Delete(recursive: true);
    }

    /// <summary>Stops the server, lets something happen to its files, and signs in again.</summary>
    protected async Task RestartAsync(Action<DirectoryInfo>? meanwhile = null)
    {
        Client.Dispose();
        await Server.DisposeAsync();
        meanwhile?.Invoke(_folder);
        await InitializeAsync();
    }

    protected Task<S2C_EnterScene> EnterAsync() => Client.AskAsync<S2C_EnterScene>(ID.EnterScene, new C2S_EnterScene { SceneId = 1 });

    protected Task<S2C_SetData> UploadAsync(SetData state) => Client.AskAsync<S2C_SetData>(ID.SetData, new C2S_SetData { SetData = state });

    protected async Task<Scene> VisitAsync(int sceneId) =>
        (await Client.AskAsync<S2C_GetSceneInfo>(ID.GetSceneInfo, new C2S_GetSceneInfo { SceneId = sceneId })).Scene;

    protected async Task AssertRefusedAsync(int code, ID command, IMessage request) =>
        Assert.Equal(code, (await Client.SendAsync(command, request)).Ret);

    private void Write(string line)
    {
        lock (Log)
        {
            Log.Add(line);
        }
    }
}
