namespace Hotfix.Game.Sdk;

/// <summary>Signs the player in with an account of another service.</summary>
public interface IThirdLogin
{
    Task<bool> Init();
    void Deactivate();

    /// <summary>Whether the player is still signed in at the service.</summary>
    bool CheckLogin();

    /// <summary>Always returns a result, also when the player or the caller cancels.</summary>
    Task<ThirdLoginReturn> Login(CancellationToken cancellationToken);

    /// <summary>The value from the last login; empty before the first.</summary>
    string GetUid();

    /// <inheritdoc cref="GetUid"/>
    string GetSession();

    void LoginOut();
    void Update();
}
