namespace ContentBuild.Checks;

/// <summary>Checks that the pictures, templates and sounds which the tables name exist in the content folder.</summary>
internal sealed class Files : ICheck
{
    private const string Bundles = "Assets/Bundles/";

    private static readonly (string Table, string Columns, string Folder)[] _columns =
    [
        ("ActivityConf_Activity", "PrefabPath", "UI/UIView/Activity/ActivityContent/Prefabs"),
        ("ActivityConf_Activity", "Resource Resource1", "UI/UIView/Activity/Textures/Main"),
        ("AdCon_Advertise", "Icon", ""),
        ("AudioConf_Music", "Path", "Audio"),
        ("AudioConf_Sound", "Path", "Audio"),
        ("CommunityConf_Community", "Icon", "UI/UICommon/Textures"),
        ("FogConf_Fog", "Resource", "Scenes"),
        ("GoodsConf_Goods", "Resource GrowingResource GoodResource", "Objects"),
        ("GoodsConf_Goods", "Ground Decoration", "Objects/Goods/Prefabs"),
        ("GuideConf_GuideStep", "HollowPicture MaskPicture TipsPicture", "UI/UIView/Guide/Textures"),
        ("NpcConf_Npc", "Icon Animation", "UI/UICommon/Npc"),
        ("PayConf_DiamondShop", "Icon Label", "UI/UIView/RechargeShop/Textures"),
        ("PayConf_Gift", "Icon", "UI/UIView/TimeLimitGift/Prefabs"),
        ("PayConf_Gift", "ItemIcon1 ItemIcon2", "UI/UIView/TimeLimitGift/Textures"),
        ("PayConf_Islands", "Icon", "UI/UIView/BuyLandGift/Textures"),
        ("PayConf_Types", "Icon", "UI/UIView/TimeLimitGift/Textures"),
        ("PlotConf_Character", "TachiePath1", "UI/UIView/Plot/Prefabs/PlotCharacters"),
        ("ResourcesConf_CastleDisplay", "Npc", "UI/UICommon/Npc"),
        ("SceneConf_Scene", "ScenePath", "Scenes"),
        ("ShopConf_Shop", "Icon", "UI/UICommon/Shop/Textures"),
        ("SpiritConf_Name", "Resource", "UI/UIView/ManualShop/Textures"),
        ("TaskConf_task", "Icon", ""),
        ("ViceIsland_ThemeActivation", "ThemeTaskIcon", "UI/UICommon/ViceIsland"),
        ("ViceIsland_TitleActivation", "TitleIcon", "UI/UICommon/ViceIsland"),
    ];

    public void Run(GameData game, Report report)
    {
        foreach (var (table, columns, folder) in _columns)
        {
            foreach (string column in columns.Split(' '))
            {
                foreach (var (row, name) in game.Column(table, column))
                {
                    // Columns without a folder give the whole path under which the game asks for the file.
                    string? path =
                        folder != "" ? $"{folder}/{name}"
                        : name.StartsWith(Bundles) ? name[Bundles.Length..]
                        : null;
                    report.Require(
                        name == "" || (path != null && Exists(game.ContentFolder, path)),
                        row,
                        column,
                        $"there is no such file in {Bundles}{folder}"
                    );
                }
            }
        }
    }

    private static bool Exists(string contentFolder, string path)
    {
        string file = Path.Combine(contentFolder, path);
        string source = Path.GetExtension(path) switch
        {
            ".png" => ".svg",
            ".ogg" => ".sound",
            var same => same,
        };
        return File.Exists(file) || File.Exists(Path.ChangeExtension(file, source));
    }
}
