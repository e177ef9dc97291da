namespace Hotfix.Game.Sdk;

/// <summary>Signs the player in with an account of another service.</summary>
public interface IThirdLogin
{
    Task<bool> Init();
    void Deactivate();

    /// <summary>The service still knows the player.</summary>
    bool CheckLogin();

    /// <summary>Always answers, also when the player or the caller gives up.</summary>
    Task<ThirdLoginReturn> Login(CancellationToken cancellationToken);

    /// <summary>Of the last login; empty before the first.</summary>
    string GetUid();

    /// <inheritdoc cref="GetUid"/>
    string GetSession();

    void LoginOut();
    void Update();
}
