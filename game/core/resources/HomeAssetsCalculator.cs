/*
 * Fills its list once, while it is constructed: the constructor runs one step per feature, and
 * each step passes asset paths to the inherited Add. Most steps use AddPrefabs, which builds the
 * full path from a folder and prefab names. A new feature needs its own step and a call in the
 * constructor.
 */
namespace Hotfix.Game.Resource.Calculators;

/// <summary>Lists the templates that the main island needs early: level-ups, stories, tasks and the album.</summary>
public sealed class HomeAssetsCalculator : PreloadAssetsCalculator
{
    private const string UIView = "Assets/Bundles/UI/UIView";

    public HomeAssetsCalculator()
    {
        AddGoodsAsset();
        AddLevelUpAsset();
        AddPlotAsset();
        AddTaskAsset();
        AddPhotoAlbumAsset();
    }

    private void AddGoodsAsset() => Add(GoodsAsset);

    private void AddLevelUpAsset() => AddPrefabs("LevelUp/Prefabs", "LevelUpDialog");

    private void AddPlotAsset()
    {
        AddPrefabs("Plot/Prefabs", "PlotPanel");
        // Both bounds are included, so this adds PlotNPC_1 to PlotNPC_8.
        for (int i = 1; i <= 8; i++)
            AddPrefabs("Plot/Prefabs/PlotCharacters", $"PlotNPC_{i}");
    }

    private void AddTaskAsset()
    {
        AddPrefabs("Task/Prefabs", "NewTaskDialog", "TaskCompletedDialog", "TaskCompletedItem");
        AddPrefabs("Task/MainTask/Prefabs", "MainTaskGoodsItem", "MainTaskItem", "MainTaskRewardItem", "MainTaskDialog");
    }

    private void AddPhotoAlbumAsset() =>
        AddPrefabs(
            "PhotoAlbum/Prefabs",
            "CharacterCollectingGoods",
            "CharacterCollection",
            "CharacterItem",
            "PhotoAlbumDialog",
            "PhotoGoodsInfoDialog",
            "PhotoGoodsInSceneItem",
            "PhotoGoodsItem",
            "PhotoGoodsList",
            "TabButtonItem"
        );

    private void AddPrefabs(string folder, params ReadOnlySpan<string> names)
    {
        // Folder "Plot/Prefabs" and name "PlotPanel" give
        // "Assets/Bundles/UI/UIView/Plot/Prefabs/PlotPanel.prefab", so callers leave out outer
        // slashes and the extension.
        foreach (string name in names)
            Add($"{UIView}/{folder}/{name}.prefab");
    }
}
