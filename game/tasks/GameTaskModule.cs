namespace Hotfix.Game.Modules;

/// <summary>No game tasks yet.</summary>
public sealed class GameTaskModule : ModuleBase
{
    public bool CheckTaskCanRecv() => false;
}
