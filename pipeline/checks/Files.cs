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
                    string path = folder == "" ? name : $"{Bundles}{folder}/{name}";
                    string? objection = name == "" ? null : Objection(game.ContentFolder, path);
                    report.Require(objection == null, row, column, objection ?? "");
                }
            }
        }
    }

    private static string? Objection(string contentFolder, string path)
    {
        if (!path.StartsWith(Bundles, StringComparison.Ordinal))
            return $"a path is wanted that begins with {Bundles}";
        string ending = Path.GetExtension(path);
        if (ending is ".svg" or ".sound")
            return $"the game knows it as {(ending == ".svg" ? ".png" : ".ogg")}";
        string source = ending switch
        {
            ".png" => ".svg",
            ".ogg" => ".sound",
            _ => ending,
        };
        string file = Path.ChangeExtension(path[Bundles.Length..], source);
        return File.Exists(Path.Combine(contentFolder, file)) ? null : $"there is no file content/{file}";
    }
}
