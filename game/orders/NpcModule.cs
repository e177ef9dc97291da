namespace Hotfix.Game.Modules;

/// <summary>Nobody is home yet.</summary>
public sealed class NpcModule : ModuleBase
{
    public bool IsNpcUnlock(int npcId) => false;

    /// <summary>The goods id of the islander who comes home next, or 0.</summary>
    public int SearchCurrentMergeCharacter() => 0;

    public void AddNewNpc(ulong entityId, int npcId) { }

    public void AddNewNpcAndTryToPlaceOrder(ulong entityId, int npcId) { }
}
