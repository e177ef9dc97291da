namespace Hotfix.Game.Modules;

/// <summary>Sells nothing yet.</summary>
public sealed class ManualShopModule : ModuleBase
{
    public int GetFreeGiftNum() => 0;

    public int GetShopState() => 0;

    public bool FirstScratcherIsReceive() => false;

    public void RemoveSceneManual(int sceneId) { }
}
