using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The small info window that shows a recipe's name and its materials at the island's current level.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/InfoWindow.prefab")]
public sealed class InfoPanel : UIItem
{
    [Component("InfoContent/TextName")]
    public UIText TextName = null!;

    [Component("InfoContent/InfoImage${range}", 1, 4)]
    public List<UIImage> ImageList = null!;

    /// <summary>A recipe with more materials than images shows the first ones.</summary>
    public void SetData(int recipeId)
    {
        var materials = GetModule<OrderModule>().ParseRecipeMaterials(recipeId) ?? [];
        TextName.Value = GoodsUtils.GetGoodsName(recipeId);
        CloseAllImage();
        foreach (var (index, material) in materials.Take(ImageList.Count).Index())
            OpenAndSetImage(index, GoodsUtils.GetGoodsResourcesPath(material.GoodsId));
    }

    private void CloseAllImage() => ImageList.ForEach(image => image.Object.Active = false);

    private void OpenAndSetImage(int index, string path)
    {
        ImageList[index].Object.Active = true;
        ImageList[index].Sprite = LoadAsset<Sprite>(path);
    }
}
