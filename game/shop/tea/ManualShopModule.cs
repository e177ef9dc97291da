namespace Hotfix.Game.Modules;

/// <summary>Sells nothing yet.</summary>
public sealed class ManualShopModule : ModuleBase
{
    public int GetFreeGiftNum() => 0;

    public void RemoveSceneManual(int sceneId) { }
}
