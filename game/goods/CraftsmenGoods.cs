namespace Hotfix.Game.Objects.Goods;

/// <summary>A craftsman who wants work. He does it unseen yet.</summary>
public class CraftsmenGoods : GoodsView
{
    public void CraftsmenWorkingStart() { }
    public Task CraftsmenWorkingComplete() => Task.CompletedTask;
}
