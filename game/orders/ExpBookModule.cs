namespace Hotfix.Game.Modules;

/// <summary>Takes no books yet: they stay on the board.</summary>
public sealed class ExpBookModule : ModuleBase
{
    public bool AddExpBook(int goodsId, int count) => false;
}
