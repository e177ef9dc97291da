namespace Hotfix.Engine.Manager;

/// <summary>The server connection as a manager. It shows its waiting panel and error messages through the UI manager.</summary>
public sealed class NetworkManager()
    : ServerConnection(GameApp.Instance().GetGameConfig().platformUrl + AppDef.RouteAccount),
        IClientManager
{
    private IGame? _game;

    protected override IRequestScreen Screen => _game!.GetUIManager();

    public void Create() { }

    public void Create(IGame game) => _game = game;

    public void Destroy()
    {
        Deactivate();
        _game = null;
    }

    public IGame? GetGameApp() => _game;

    public override void SetHttpContext(string uid, string session)
    {
        base.SetHttpContext(uid, session);
        GameEvents.Dispatch(EventIdDef.UIDUpdated);
    }

    protected override void HandleSessionError()
    {
        GameEvents.Dispatch(EventIdDef.SessionError);
        QuitDialog.Show("ID_SESSION_ERROR");
    }
}
