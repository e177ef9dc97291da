namespace Hotfix.Game.Modules;

/// <summary>Offers nothing yet.</summary>
public sealed class BalloonPackageModule : ModuleBase
{
    /// <summary>One more of these goods can be bought at the cell.</summary>
    public void AddPackageToScene(int goodsId, Cell location) { }
}
