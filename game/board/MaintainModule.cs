namespace Hotfix.Game.Modules;

/// <summary>Nothing to polish yet.</summary>
public sealed class MaintainModule : ModuleBase
{
    public int GetMaintainItemNum() => 0;

    /// <summary>False while nobody keeps them.</summary>
    public bool AddMaintainItem(GoodsEntity item) => false;

    public void ArtGoodsMaintenance(ulong entityId) { }

    public void OnGoodsEntityRemoved(List<ulong> entityIds) { }

    public void OnNewGoodsEntityAdd() { }
}
