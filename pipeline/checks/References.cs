namespace ContentBuild.Checks;

/// <summary>
/// Checks the columns that refer to other tables. A form describes a cell: "goods" is one id, "goods|" ids joined by "|",
/// "goods_number|" entries joined by "|" whose parts are joined by "_". Only x and y may be negative. Empty cells and 0 name nothing;
/// only "text" cannot be empty, unlike "text?".
/// </summary>
internal sealed class References : ICheck
{
    /// <summary>The table and key column of each kind of id.</summary>
    private static readonly Dictionary<string, (string Table, string Key)> _things = new()
    {
        ["text"] = ("LanguageConf_Language", "Id"),
        ["goods"] = ("GoodsConf_Goods", "Id"),
        ["drop"] = ("RewardConf_Reward", "Reward"),
        ["island"] = ("SceneConf_Scene", "Scene"),
        ["area"] = ("FogConf_Fog", "Area"),
        ["sound"] = ("AudioConf_Sound", "Id"),
        ["task"] = ("TaskConf_task", "Id"),
        ["chain"] = ("HandbookConf_Handbook", "Id"),
        ["recipe"] = ("OrderConf_Recipe", "Id"),
        ["story"] = ("PlotConf_Plot", "PlotId"),
        ["lesson"] = ("GuideConf_GuideGroup", "GroupId"),
        ["theme"] = ("ViceIsland_ThemeActivation", "ThemeNumber"),
        ["group"] = ("ViceIsland_ThemeTask", "ThemeTaskID"),
        ["festival"] = ("ActivityConf_Activity", "Id"),
        ["steps"] = ("ActivityConf_Award", "Id"),
        ["product"] = ("PayConf_Pay", "PayId"),
        ["pack"] = ("PayConf_Gift", "GiftId"),
    };

    private static readonly (string Table, string Columns, string Form)[] _columns =
    [
        ("ActivityConf_Activity", "Name Text1 Describe", "text"),
        ("ActivityConf_Activity", "Scene ActivityScene", "island_"),
        ("ActivityConf_Activity", "Award", "steps"),
        ("ActivityConf_Award", "Award PayAward", "goods"),
        ("CommentConf_Comment", "Name Describe", "text"),
        ("CommunityConf_Community", "Comment", "text"),
        ("ErrorMsg_Error", "ErrorDescription", "text"),
        ("FogConf_Fog", "Scene", "island"),
        ("FogConf_Fog", "UnlockNpc", "goods"),
        ("FogConf_Fog", "AreaName", "text|"),
        ("FogConf_Fog", "Audio", "sound"),
        ("FogConf_Tile", "Area", "area"),
        ("FogConf_Tile", "InitialItem", "goods"),
        ("GoodsConf_BoardSize", "Id", "goods"),
        ("GoodsConf_Goods", "Scene", "island_"),
        ("GoodsConf_Goods", "Name", "text"),
        ("GoodsConf_Goods", "Nextid ChangeId CastleId ResourceId RemoveId", "goods"),
        ("GoodsConf_Goods", "RewardDisplay ResourceHow", "goods_"),
        ("GoodsConf_Goods", "HarvestDrop ExChangeDrop", "drop_"),
        ("GuideConf_GuideGroup", "SceneId", "island"),
        ("GuideConf_GuideGroup", "Goods Goods1", "goods"),
        ("GuideConf_GuideGroup", "HideGoodsViewGrid", "x_y|"),
        ("GuideConf_GuideGroup", "Coordinate Coordinate1", "x_y"),
        ("GuideConf_GuideOther", "Condition", "number_task"),
        ("GuideConf_GuideOther", "CommonParam DropGoodsId", "goods"),
        ("GuideConf_GuideStep", "GroupId", "lesson"),
        ("GuideConf_GuideStep", "StartingPoint ArrowTipGrid DragEndPosition CameraParam", "x_y"),
        ("GuideConf_GuideStep", "CalibrationParameters", "number_number"),
        ("GuideConf_GuideStep", "BanGoodsMovePoint MoveFreePoint SearchRange ChangeLayerGrid", "x_y|"),
        ("GuideConf_GuideStep", "DragGoodsId", "goods"),
        ("GuideConf_GuideStep", "MergeTipsContent TalkContent", "text?"),
        ("GuideConf_GuideStep", "MergeTipsParam", "goods|"),
        ("GuideConf_GuideStep", "TalkParam", "number_goods"),
        ("HandbookConf_Handbook", "Name Describe", "text"),
        ("HandbookConf_Handbook", "Prop", "goods_number|"),
        ("HandbookConf_Scene", "Scene", "island"),
        ("HandbookConf_Scene", "Name", "text"),
        ("HandbookConf_Scene", "Id", "chain"),
        ("HintConf_Hint", "Scene", "island"),
        ("HintConf_Hint", "Event", "area|"),
        ("LevelConf_Level", "Id", "island"),
        ("MessagePushConf_Message", "Title Des", "text"),
        ("NpcConf_ExpUp", "NpcId", "goods"),
        ("NpcConf_Npc", "NpcId", "goods"),
        ("NpcConf_Npc", "TaskId", "task"),
        ("OrderConf_Level", "Id", "recipe"),
        ("OrderConf_Level", "Material", "goods_number|"),
        ("OrderConf_Recipe", "Id", "goods"),
        ("OrderConf_Recipe", "Drop", "drop"),
        ("OrderConf_Recipe", "Exhibition", "goods|"),
        ("PayConf_Artisan", "SceneId", "island"),
        ("PayConf_Artisan", "PayId", "product"),
        ("PayConf_CommGift", "SceneId", "island"),
        ("PayConf_CommGift", "PayId", "product"),
        ("PayConf_CommGift", "ActId", "festival"),
        ("PayConf_CommGift", "Desc", "text"),
        ("PayConf_DailyGift", "GiftScene", "island"),
        ("PayConf_DailyGift", "Name Description", "text"),
        ("PayConf_DailyGift", "PayId", "product"),
        ("PayConf_DiamondShop", "Name", "text"),
        ("PayConf_DiamondShop", "Txt", "text?"),
        ("PayConf_DiamondShop", "PayId", "product"),
        ("PayConf_Gift", "SceneId", "island"),
        ("PayConf_Gift", "GiftScene", "island_"),
        ("PayConf_Gift", "Name Description", "text"),
        ("PayConf_Gift", "ExtraGiftName", "text?"),
        ("PayConf_Gift", "PayId", "product"),
        ("PayConf_GiftTriggers", "GiftId1 GiftId2 GiftId3", "pack"),
        ("PayConf_Islands", "Name", "text"),
        ("PayConf_Islands", "SceneId", "island"),
        ("PayConf_Islands", "AreaId", "area"),
        ("PayConf_Islands", "RewardIcon", "goods_number|"),
        ("PayConf_Islands", "PayId", "product"),
        ("PayConf_NOADS", "PayId", "product"),
        ("PlotConf_Character", "Name", "text"),
        ("PlotConf_Plot", "Dialogue", "text?"),
        ("PlotConf_Trigger", "PlotId", "story"),
        ("ResourcesConf_AreaReward", "Area", "area"),
        ("ResourcesConf_AreaReward", "ResourcesReward", "number_drop|"),
        ("ResourcesConf_Box", "BoxId", "goods"),
        ("ResourcesConf_Box", "Show", "goods_"),
        ("ResourcesConf_Box", "Reward MoneyReward", "drop"),
        ("ResourcesConf_CastleDisplay", "CastleId", "goods"),
        ("ResourcesConf_CastleDisplay", "LevelDisplay", "goods_"),
        ("ResourcesConf_CastleDisplay", "RewardDisplay", "number_goods_number|"),
        ("ResourcesConf_Castleproduce", "CastleId", "goods"),
        ("ResourcesConf_Castleproduce", "Reward RewardGold", "drop"),
        ("ResourcesConf_Castleproduce", "RewardDisplay", "number_goods_number|"),
        ("ResourcesConf_Crops", "CropsId ChangeId", "goods"),
        ("ResourcesConf_CropsReward", "TreesReward BoxReward CropsReward", "number_drop|"),
        ("ResourcesConf_EIFislands", "Unlock", "goods_number|"),
        ("ResourcesConf_ElfBox", "Area", "area"),
        ("ResourcesConf_ElfBox", "BoxId", "goods"),
        ("ResourcesConf_Elfin", "SceneId", "island"),
        ("ResourcesConf_Elfin", "Reward", "drop"),
        ("ResourcesConf_Elfin", "Airplane", "goods"),
        ("ResourcesConf_ExpBook", "ExpId", "goods"),
        ("ResourcesConf_ExpBook", "Npc", "goods|"),
        ("ResourcesConf_Mine", "MineId", "goods"),
        ("ResourcesConf_Mine", "Reward LastReward", "drop"),
        ("ResourcesConf_MineBuild", "MineId", "goods"),
        ("ResourcesConf_Npc", "Npc", "goods"),
        ("ResourcesConf_Npc", "BoxReward TreesReward HeroReward", "number_drop|"),
        ("ResourcesConf_ResourceTree", "ResourcesId", "goods"),
        ("ResourcesConf_ResourceTree", "Reward MoneyReward", "drop"),
        ("ResourcesConf_SubIslandReward", "BoxReward", "number_drop|"),
        ("RewardConf_Reward", "Item", "goods"),
        ("SceneConf_Scene", "Name Describe", "text"),
        ("SceneConf_Scene", "Text", "text?"),
        ("SceneConf_Scene", "Finally", "goods"),
        ("ShopConf_Shop", "Scene", "island"),
        ("ShopConf_Shop", "Describe", "text"),
        ("ShopConf_Shop", "Text Hint", "text?"),
        ("ShopConf_Shop", "RewardItem Hide LimitItemId", "goods"),
        ("ShopConf_Shop", "LimitArea", "area"),
        ("ShopConf_Shop", "Guide", "lesson"),
        ("SpiritConf_Name", "Scene", "island"),
        ("SpiritConf_Name", "Name", "text"),
        ("TaskConf_day", "Id", "task"),
        ("TaskConf_task", "Scene", "island"),
        ("TaskConf_task", "Name", "text"),
        ("TaskConf_task", "Description", "text?"),
        ("TaskConf_task", "Plot", "story"),
        ("Uideblocking_Uideblocking", "Scene", "island"),
        ("Unlimited_Unlimited", "Id", "goods"),
        ("ViceIsland_HallLevelUpDisplay", "HallId", "goods"),
        ("ViceIsland_HallLevelUpDisplay", "Display", "goods|"),
        ("ViceIsland_Hallproduce", "HallId", "goods"),
        ("ViceIsland_Statue", "Area Area1 Area2 Area3 Area4", "area"),
        ("ViceIsland_Statue", "Task", "group"),
        ("ViceIsland_ThemeActivation", "ThemeName", "text"),
        ("ViceIsland_ThemeActivation", "Items_1 Items_2 Items_3 Items_4 Items_5", "area"),
        ("ViceIsland_ThemeActivation", "ThemeTaskID", "group"),
        ("ViceIsland_ThemeTask", "Name Description", "text"),
        ("ViceIsland_ThemeTask", "Condition", "goods"),
        ("ViceIsland_ThemeTaskAward", "ThemeTaskID", "group"),
        ("ViceIsland_TitleActivation", "TitleName Explain", "text"),
        ("ViceIsland_TitleActivation", "Condition_1 Condition_2 Condition_3", "theme"),
    ];

    public void Run(GameData game, Report report)
    {
        var known = _things.ToDictionary(
            thing => thing.Key,
            thing => game.Column(thing.Value.Table, thing.Value.Key).Select(cell => cell.Text).ToHashSet()
        );
        foreach (var (table, columns, form) in _columns)
        {
            foreach (string column in columns.Split(' '))
            {
                foreach (var (row, text) in game.Column(table, column))
                {
                    string? objection =
                        text is not ("" or "0") ? Objection(text, form.TrimEnd('?'), known)
                        : form == "text" ? "a text is wanted"
                        : null;
                    report.Require(objection == null, row, column, objection ?? "");
                }
            }
        }
    }

    private static string? Objection(string text, string form, Dictionary<string, HashSet<string>> known)
    {
        bool isList = form[^1] is '|' or '_';
        string[] kinds = (isList ? form[..^1] : form).Split('_');
        foreach (string entry in isList ? text.Split(form[^1]) : [text])
        {
            string[] parts = kinds.Length == 1 ? [entry] : entry.Split('_');
            if (parts.Length != kinds.Length || parts.Contains(""))
                return $"{form} is wanted";
            foreach (var (part, kind) in parts.Zip(kinds))
            {
                if (_things.TryGetValue(kind, out var thing))
                {
                    if (!known[kind].Contains(part))
                        return $"{thing.Table}.csv has no {kind} {part}";
                }
                else if (!CellText.IsNumber(part) || kind == "number" && part[0] == '-')
                    return $"{form} is wanted";
            }
        }
        return null;
    }
}
