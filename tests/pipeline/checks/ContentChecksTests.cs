using System.Collections;
using System.Globalization;
using ContentBuild;
using ContentBuild.Checks;
using ContentBuild.Tables;
using Google.Protobuf;
using XlsxConvert.Auto.Indexers;

namespace Tests.Pipeline.Checks;

/// <summary>The shipped tables pass all checks, and each way of breaking them is reported.</summary>
public sealed class ContentChecksTests : IClassFixture<ContentChecksTests.Shipped>
{
    private readonly ContentTables _tables;

    public ContentChecksTests(Shipped shipped) => _tables = shipped.Tables;

    [Fact]
    public void Shipped_tables_are_sound() => Assert.Empty(Check());

    /// <param name="row">A table and the values that find one of its rows.</param>
    /// <param name="change">A new value for one of its cells, or nothing to remove the row.</param>
    /// <param name="expected">Part of the error that this must give, at the table's file.</param>
    [Theory]
    [InlineData("GoodsConf_Goods Id=1111003", "ClickTips=1", "what cannot be merged has no merge tip")]
    [InlineData("FogConf_Tile Area=1016 Block=1", "InitialItem=1154001", "a box that opens by itself gives nothing")]
    // References, rewards and files
    [InlineData("GoodsConf_Goods Id=1101001", "Name=ID_NOBODY", "Name is 'ID_NOBODY', but LanguageConf_Language.csv has no text ID_NOBODY")]
    [InlineData("GoodsConf_Goods Id=1101001", "Name=", "Name is '', but a text is wanted")]
    [InlineData("FogConf_Fog Area=104", "AreaName=ID_AREA_104|ID_NOBODY", "LanguageConf_Language.csv has no text ID_NOBODY")]
    [InlineData("GoodsConf_Goods Id=1101001", "Scene=1_9", "SceneConf_Scene.csv has no island 9")]
    [InlineData("ResourcesConf_Npc Npc=1171003", "BoxReward=201_16002|", "number_drop| is wanted")]
    [InlineData("HandbookConf_Handbook Id=7", "Prop=1101001", "goods_number| is wanted")]
    [InlineData("PayConf_Gift GiftId=301", "Reward=1_40", "kind_number_goods is wanted")]
    [InlineData("PayConf_Gift GiftId=301", "Reward=6_40_0", "kind_number_goods is wanted")]
    [InlineData("PayConf_Gift GiftId=301", "Reward=3_1_7", "kind_number_goods is wanted")]
    [InlineData("TaskConf_day Day=1", "Prop=1_5_0", "3_number_goods is wanted")]
    [InlineData(
        "GoodsConf_Goods Id=1101001",
        "Resource=Goods1/Textures/none.png",
        "there is no file content/Objects/Goods1/Textures/none.svg"
    )]
    [InlineData("GoodsConf_Goods Id=1101001", "Resource=Goods1/Textures/cottage_1.svg", "the game knows it as .png")]
    [InlineData(
        "TaskConf_task Id=10001",
        "Icon=Objects/Goods1/Textures/cottage_2.png",
        "a path is wanted that begins with Assets/Bundles/"
    )]
    // Texts
    [InlineData("LanguageConf_Language Id=ID_AREA_101", "English= ", "every text needs English words")]
    [InlineData("LanguageConf_Language Id=ID_FOG_LEVEL", "German=Stufe", "the English text has other arguments")]
    [InlineData("LanguageConf_Language Id=ID_FOG_LEVEL", "English=Level", "the game has 1 arguments for it")]
    [InlineData("LanguageConf_Language Id=ID_NETWORK_ERROR", "", "the game asks for the text ID_NETWORK_ERROR")]
    [InlineData("LanguageConf_Language Id=ID_NOADS_BUY_TIME", "English=5 days", "this is a pattern for durations")]
    // Goods
    [InlineData("GoodsConf_Goods Id=1101001", "Compoes=2", "1 is for what merges")]
    [InlineData("GoodsConf_Goods Id=1101001", "Nextid=0", "a merge must give something")]
    [InlineData("GoodsConf_Goods Id=1101001", "Size=2", "only small items can be merged")]
    [InlineData("GoodsConf_Goods Id=1104005", "Nextid=1104007", "Id is '1104006', but no drop, area or shop gives it")]
    [InlineData("GoodsConf_Goods Id=1101003", "Nextid=1101001", "the chain comes back to where it was")]
    [InlineData("GoodsConf_Goods Id=1171001", "Remove=1", "an islander whose keepsakes are gone stays away")]
    [InlineData("GoodsConf_Goods Id=1101002", "Size=2", "a merge has no room for something that large")]
    [InlineData("GoodsConf_Goods Id=1111003", "RemoveId=1141001", "there is no room for something larger")]
    [InlineData("GoodsConf_Goods Id=1101001", "Size=3", "items are 1 or 2 cells wide")]
    [InlineData("GoodsConf_Goods Id=1111003", "Class=", "FruitTrees items have the view class CropsGoods")]
    [InlineData("GoodsConf_Goods Id=1101001", "Scene=", "every drop of it is lost")]
    [InlineData("GoodsConf_Goods Id=1111003", "HarvestTimes=0", "a crop gives at least one harvest")]
    [InlineData("GoodsConf_Goods Id=1111003", "HarvestDrop=11101_11101", "a crop gives one drop")]
    [InlineData("ResourcesConf_ResourceTree ResourcesId=1131001 Stage=2", "", "lacks a stage of it")]
    [InlineData("ResourcesConf_Box BoxId=1151001", "", "does not say what is in it")]
    [InlineData("GoodsConf_Goods Id=1184001", "Quantity=0", "collecting it must give something")]
    [InlineData("GoodsConf_Goods Id=1141001", "RemoveId=1142002", "a mine becomes a resting mine that turns into it again")]
    [InlineData("GoodsConf_Goods Id=1101051", "MergeTime=0", "building takes time")]
    [InlineData("ResourcesConf_ExpBook ExpId=1185001", "", "does not say what it teaches")]
    [InlineData("Unlimited_Unlimited Id=1187001", "Time=0", "Unlimited_Unlimited gives it no time")]
    [InlineData("GoodsConf_Goods Id=2100005", "GoodType=5", "the game polishes treasures with 2100005")]
    // Castles, drops, trees, boxes and mines
    [InlineData("GoodsConf_Goods Id=1161001", "CanMove=1", "a foundation stays where it is")]
    [InlineData("GoodsConf_Goods Id=1161001", "Nextid=1101051", "a foundation becomes the site of a castle")]
    [InlineData("ResourcesConf_Castleproduce Stage=5", "", "there are 4 levels")]
    [InlineData("ResourcesConf_CastleDisplay CastleId=1161003", "LevelDisplay=1101001", "some of it does not feed a castle")]
    [InlineData("RewardConf_Reward Reward=11101 Item=1111001", "AmountMax=5", "the first row of the drop says otherwise")]
    [InlineData("RewardConf_Reward Reward=11101", "Rewardtype=1", "the drop may give nothing")]
    [InlineData("RewardConf_Reward Reward=11101", "Item=1141001", "a drop gives small items")]
    [InlineData("ResourcesConf_ResourceTree ResourcesId=1131001", "Reward=0", "felling must give something")]
    [InlineData("ResourcesConf_Box BoxId=1153001", "MoneyReward=0", "the box may be empty")]
    [InlineData("ResourcesConf_Box BoxId=2207001", "Show=2201002", "the drops of the box give other things")]
    [InlineData("OrderConf_Recipe Id=1191009", "Exhibition=1181002|1184001", "the drop of the dish gives other things")]
    [InlineData("RewardConf_Reward Reward=14002 Item=1184001", "Itemamount=3", "the castle does not always give that at level 2")]
    [InlineData("RewardConf_Reward Reward=14002 Item=1185001", "Probability=9000", "the castle does not always give that")]
    [InlineData("ResourcesConf_Mine MineId=1141001 StarLevel=2 Starstage=1", "Starstage=3", "step 1 of star 2 should come here")]
    [InlineData("ResourcesConf_MineBuild MineId=1141002 StarLevel=2 Starstage=1", "", "ResourcesConf_MineBuild has no such step")]
    // Islands
    [InlineData("SceneConf_Scene Scene=4", "Class=MainScene", "island 4 needs the view class ActivityScene")]
    [InlineData("SceneConf_Scene Scene=4", "Condition=4", "that does not fit an island of type 3")]
    [InlineData("LevelConf_Level Id=1 Level=7", "", "this should be level 7")]
    [InlineData("FogConf_Tile Area=102", "PosX=-5", "stands in area")]
    [InlineData("FogConf_Tile Area=101 InitialItem=1111001", "InitialItem=2201001", "it belongs to another island")]
    [InlineData("FogConf_Tile Area=101 InitialItem=1111001", "InitialItem=1141001", "it reaches into another item or out of the area")]
    [InlineData("FogConf_Tile Area=103 InitialItem=1141001", "PosX=-8", "it would hide what lies on the cell behind it")]
    [InlineData("FogConf_Tile Area=101 InitialItem=1181001", "InitialItem=1132003", "something tall on the cell in front hides it")]
    [InlineData("FogConf_Tile Area=101 InitialItem=1111001", "State=1", "no tree beside it can free it")]
    [InlineData("FogConf_Fog Area=402", "UnlockNpc=0", "2 areas are open from the start")]
    [InlineData("FogConf_Tile Area=2101 InitialItem=2203006", "InitialItem=0", "the polishing lesson needs a treasure")]
    [InlineData("FogConf_Tile Area=102", "PosX=20", "the middle of its cells")]
    [InlineData("ViceIsland_Statue Id=11001", "Task=1", "the statue on the island carries another task")]
    [InlineData("FogConf_Fog Area=201", "Magic=0", "fewer lights")]
    [InlineData("FogConf_Fog Area=202", "LevelLimit=1", "outer areas come in the order of their numbers")]
    [InlineData("FogConf_Fog Area=991", "LevelLimit=0", "without a level it would be open from the start")]
    [InlineData("PayConf_Islands AreaId=991", "AreaId=102", "this area of the island is not for sale")]
    // Album, islanders and orders
    [InlineData("HandbookConf_Handbook Id=8", "Prop=1101001_1", "stand in the album twice")]
    [InlineData("HandbookConf_Handbook Id=8", "Prop=1102001_5", "Id is '1102008', but HandbookConf_Handbook has no chain with it")]
    [InlineData("HandbookConf_Scene Id=8", "", "HandbookConf_Scene shows this chain nowhere")]
    [InlineData("GoodsConf_Goods Id=1171001", "ChangeId=0", "keepsakes need a ChangeId")]
    [InlineData("ResourcesConf_Npc Npc=1172003", "Order=1", "somebody else comes at this place")]
    [InlineData("NpcConf_Npc NpcId=1171003", "TaskId=30001", "only a main task can welcome an islander")]
    [InlineData("NpcConf_Level Level=5", "Exp=0", "0 marks the top level and no other")]
    [InlineData("NpcConf_Attribute AttributeId=102 Level=4", "UP3=1", "1000 is one more order")]
    [InlineData("OrderConf_Level Id=1191001 LevelMin=8", "LevelMin=9", "must have one row for it at level 8")]
    [InlineData("OrderConf_Level Id=1191001 LevelMin=8", "Material=1101001_3", "only materials can be stored for cooking")]
    [InlineData("GoodsConf_Goods Id=1107006", "Class=CollectionAbleGoods", "a tap stores what some dish needs, and nothing else")]
    [InlineData("GoodsConf_Goods Id=1107006", "ExChange=", "no dish needs it, so it has a price")]
    // Tasks, lessons and stories
    [InlineData("TaskConf_task Id=10003", "MainCondition=9", "nothing hands this task out")]
    [InlineData("TaskConf_task Id=10003", "Type=20", "tasks of this kind do not count that")]
    [InlineData("TaskConf_task Id=11015", "Reward=3_1_1154001", "and no other task does")]
    [InlineData("TaskConf_task Id=10002", "MainCondition=10005", "the tasks before it never come")]
    [InlineData("TaskConf_task Id=10016", "Seek=1101004", "no mine that gives what the task asks for")]
    [InlineData("LanguageConf_Language Id=ID_TASK_11006_DESC", "German=Erreiche Level 9", "area 107 needs level 6")]
    [InlineData("TaskConf_task Id=30001", "Quantity=99", "it draws more tasks than")]
    [InlineData("Uideblocking_Uideblocking Id=113", "", "the game needs a row 113")]
    [InlineData("Uideblocking_Uideblocking Id=110", "Condition=1161001", "that never opens it")]
    [InlineData("GuideConf_GuideGroup GroupId=3", "TriggerParam=999", "the lesson never begins")]
    [InlineData("GuideConf_GuideStep GroupId=1 StepId=2", "StepId=7", "this should be step 2")]
    [InlineData("GuideConf_GuideStep GroupId=1 StepId=2", "StepFinishConditionType=0", "the step ends with a merge")]
    [InlineData("GuideConf_GuideStep GroupId=1 StepId=2", "MoveFreePoint=5_5", "some of these cells are not open from the start")]
    [InlineData("GuideConf_GuideArrowTips Id=2", "StayType=1", "would keep the tea shop's packs away for good")]
    [InlineData("PlotConf_Plot PlotId=1 NodeId=1", "NodeType=3", "the speaker is not on the stage")]
    [InlineData("PlotConf_Plot PlotId=1 NodeId=2", "NextNodeId=1", "the story never ends")]
    [InlineData("PlotConf_Trigger PlotId=31", "TriggerParam=9", "that never begins the story")]
    // Murmur Isle and spirits
    [InlineData("ViceIsland_ThemeActivation ThemeNumber=1", "Items_1=101", "a theme has areas of Murmur Isle only")]
    [InlineData("ViceIsland_ThemeTaskAward ActivityPoints=60", "ActivityPoints=61", "the tasks of the group do not give as many")]
    [InlineData("ViceIsland_Hallproduce Stage=1", "UpCondition=2203006_1", "goods|number is wanted")]
    [InlineData("ResourcesConf_Elf RefreshTimes=4", "", "the visits of a day are 1 to 6")]
    [InlineData("ResourcesConf_EIFislands Grade=1", "Unlock=2201002_30|2202002_30", "must be able to bring 3 different things")]
    // Shops and offers
    [InlineData("SpiritConf_Name Scene=4 Number=3", "", "SpiritConf_Name lacks an offer")]
    [InlineData("SpiritConf_Spirit Number=5", "", "the packs are 0 to 5")]
    [InlineData("ShopConf_Shop Id=10101", "LimitArea=0", "an offer stays locked until an area of its island is open")]
    [InlineData("ShopConf_Shop Id=10201", "Frequency=0", "it would always be sold out")]
    [InlineData("ShopConf_Shop Id=10201", "ConsumeNum=0", "the preview of gifts and boxes needs a row")]
    [InlineData("PayConf_NOADS GiftId=601", "GiftId=101", "another offer has this number")]
    [InlineData("PayConf_Pay PayId=1", "Money=199", "the product costs 199")]
    [InlineData("PayConf_Gift GiftId=301", "Types=3", "packs of kind 3 run out at once")]
    [InlineData("PayConf_GiftTriggers Id=1", "Conditions1=99", "that never happens")]
    // Festivals, numbers, sounds, crops and small lists
    [InlineData("ActivityConf_Activity Id=62", "LevelMin=9", "an earlier one keeps it away")]
    [InlineData("ActivityConf_Award Id=71 Progress=30", "Progress=10", "the points rise from step to step")]
    [InlineData("ActivityConf_Award Id=71 Progress=30", "Level=0", "the next step could be bought for nothing")]
    [InlineData("ShopConf_Shop Id=10502", "ConsumeNum=-15", "ConsumeNum is '-15', but it cannot be negative")]
    [InlineData("HandbookConf_Handbook Id=7", "Prop=1101001_-5", "goods_number| is wanted")]
    [InlineData("FunctionConf_Func Id=52", "", "the game needs the number 52")]
    [InlineData("FunctionConf_Func Id=44", "Val=0", "that is not what this number can be")]
    [InlineData("FunctionConf_Func Id=1", "Val=60", "energy comes back equally fast on all islands")]
    [InlineData("AudioConf_Sound Id=28", "", "the game plays the sound 28")]
    [InlineData("ResourcesConf_Crops CropsId=1111003", "ChangeId=1112003", "the crop that it replaces must come first")]
    [InlineData("ResourcesConf_CropsReward Level=9", "", "level 9 finds no seeds")]
    [InlineData("AdCon_Gear Id=5", "Remaining=5", "the last row is for all shorter waits")]
    [InlineData("MessagePushConf_Message PushId=9", "", "festivals are announced only if both 8 and 9 exist")]
    [InlineData("CommentConf_Comment Id=1", "Condition=5", "the question is never asked")]
    // Reach
    [InlineData("FogConf_Fog Area=103", "Stars=6", "the land before it does not hold that much light")]
    [InlineData("FogConf_Fog Area=103", "UnlockNpc=1171003", "this islander cannot be home yet")]
    [InlineData("FogConf_Fog Area=107", "UnlockNpc=1172003", "this islander cannot be home yet")] // unless chests are merged
    [InlineData("TaskConf_task Id=10003", "Condition=4401001", "this can run out before the task is done")]
    [InlineData("FogConf_Fog Area=402", "UnlockNpc=1171003", "the island does not always give this")]
    [InlineData("OrderConf_Recipe Id=1191003", "Condition=2", "the dish is known before its crop")]
    public void Notices_what_is_broken(string row, string change, string expected) =>
        Assert.Contains(CheckWith((row, change)), line => line.Contains(expected));

    [Theory]
    [InlineData("PayConf_Gift GiftId=301", "Reward=1_40_0|3_1_1104006")]
    [InlineData("ActivityConf_Award Id=71 Progress=30", "PayAward=1104006")]
    public void A_merge_chain_may_begin_with_a_present(string row, string present) =>
        Assert.DoesNotContain(
            CheckWith(("GoodsConf_Goods Id=1104005", "Nextid=1104007"), (row, present)),
            line => line.Contains("gives it")
        );

    private List<string> CheckWith(params (string Row, string Change)[] changes)
    {
        var restores = changes.Select(change => Apply(change.Row, change.Change)).ToList();
        try
        {
            return Check();
        }
        finally
        {
            restores.ForEach(restore => restore());
        }
    }

    /// <summary>Returns what takes the change back.</summary>
    private Action Apply(string row, string change)
    {
        var rows = Rows(row.Split(' ')[0]);
        int position = rows.Cast<IMessage>().ToList().FindIndex(candidate => row.Split(' ').Skip(1).All(value => Has(candidate, value)));
        return change == "" ? Remove(rows, position) : Set((IMessage)rows[position]!, change);
    }

    private List<string> Check()
    {
        var diagnostics = new Diagnostics();
        ContentChecks.Run(_tables, ShippedContent.Folder, diagnostics);
        return diagnostics.Lines.ToList();
    }

    private IList Rows(string table)
    {
        var type = typeof(XlsxRecordIndexes).Assembly.GetExportedTypes().First(type => type.Name == table + "_Record");
        return (IList)typeof(ContentTables).GetMethod(nameof(ContentTables.Rows))!.MakeGenericMethod(type).Invoke(_tables, null)!;
    }

    private static bool Has(IMessage row, string value)
    {
        var (column, wanted) = (value.Split('=')[0], value.Split('=')[1]);
        return Convert.ToString(row.Descriptor.FindFieldByName(column).Accessor.GetValue(row), CultureInfo.InvariantCulture) == wanted;
    }

    private static Action Remove(IList rows, int position)
    {
        object? row = rows[position];
        rows.RemoveAt(position);
        return () => rows.Insert(position, row);
    }

    private static Action Set(IMessage row, string value)
    {
        var (column, text) = (value.Split('=')[0], value.Split('=')[1]);
        var accessor = row.Descriptor.FindFieldByName(column).Accessor;
        object old = accessor.GetValue(row);
        accessor.SetValue(row, old is int ? int.Parse(text, CultureInfo.InvariantCulture) : text);
        return () => accessor.SetValue(row, old);
    }

    public sealed class Shipped : IDisposable
    {
        private readonly DirectoryInfo _output = Directory.CreateTempSubdirectory();

        public Shipped() => Tables = ShippedContent.CompileTo(_output.FullName);

        public ContentTables Tables { get; }

        public void Dispose() => _output.Delete(recursive: true);
    }
}
