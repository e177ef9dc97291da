namespace Hotfix.Game.Modules;

/// <summary>One kind of material and how much there is of it.</summary>
public sealed class MaterialObj(int id, int startNum)
{
    public int Id { get; } = id;
    public int Count { get; set; } = startNum;

    /// <summary>The path of its icon.</summary>
    public string Path => GoodsUtils.GetGoodsResourcesPath(Id);
}
