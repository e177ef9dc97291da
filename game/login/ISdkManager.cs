namespace Hotfix.Game.Sdk;

/// <summary>Accounts of other services.</summary>
public interface ISdkManager;
