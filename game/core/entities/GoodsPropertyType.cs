namespace Hotfix.Common.Constant.EntityDef;

/// <summary>
/// The property ids of an item. Values are ints unless the remark says otherwise; times are seconds of the server's clock.
/// </summary>
public static class GoodsPropertyType
{
    public const int GoodsId = 201; // row of the goods table
    public const int Class = 202; // text: class of its view; empty for the plain one
    public const int Prefab = 203; // text
    public const int PrefabType = 204; // a GoodsContentType
    public const int GoodsName = 205; // text: id of its name
    public const int NextId = 206; // what a merge makes of it
    public const int Resource = 207; // text: its picture
    public const int GoodType = 208; // a GoodsTypeDef
    public const int IsCompose = 209; // bool: can be merged
    public const int Size = 210; // cells along one side
    public const int Exp = 211; // experience for making one
    public const int Gold = 212; // gold for making one
    public const int Ground = 213; // text: template below it
    public const int Decoration = 214; // text: template on it
    public const int WorkTime = 215; // seconds of the present or next job
    public const int StartWorkerTime = 216; // long: when that job began; below 1 while it waits
    public const int WorkCompleted = 217; // bool
    public const int CanMove = 218; // bool
    public const int CanRemove = 219; // bool: the shovel takes it
    public const int UnlockGold = 220; // unused
    public const int FellingTimes = 221; // rounds of felling or digging in all
    public const int FelledId = 222; // what is left when it is used up
    public const int RemainingFellingTimes = 223; // rounds left
    public const int MatureResource = 224; // text: picture when ripe
    public const int HarvestableResource = 225; // text
    public const int HarvestableDrop = 226; // text: drop ids of a harvest
    public const int MaturityTime = 227; // seconds to ripen
    public const int MaturityTimes = 228; // harvests in its life
    public const int HarvestExp = 229;
    public const int MaturityStartTimes = 230; // long: since when it ripens
    public const int HarvestTimes = 231; // harvests so far
    public const int GrowingResource = 232; // text
    public const int RemoveWitheredPower = 233; // energy to start building at a festival
    public const int WitheredDropPreview = 234; // text
    public const int WitheredDrop = 235;
    public const int RemoveWitheredTime = 236;
    public const int TreasureDrop = 237;
    public const int IsTipsNextGoods = 238; // bool: it has nothing left to give and offers what stays behind
    public const int QuickManWorkTime = 239; // seconds of work that a craftsman has left
    public const int QuickManIsWorking = 240; // bool: a craftsman works on it
    public const int Quantity = 241; // what collecting it pays
    public const int ClickTips = 242; // bool
    public const int Activity = 243; // progress of a festival for making one
    public const int MineralResourcesLevel = 244; // stars of a mine
    public const int MineralResourcesStage = 245; // stage within the star
    public const int CastleFoundationPlaceNumber = 246; // pieces on a foundation
    public const int CastleRecvTime = 247; // long: last product
    public const int CastleLevel = 248; // 1 when unset
    public const int CastleExp = 249;
    public const int CastleRecvIntervalTime = 250; // seconds between products
    public const int OderId = 251; // order that an islander cooks
    public const int OrderRecvTime = 252; // long
    public const int ExhibitionLevel = 253; // below 1 while it is closed
    public const int ExhibitionLastRecvTime = 254; // long: last product
    public const int ExhibitionRecvInterval = 255; // seconds between products
    public const int LastMaintainTime = 256; // long
    public const int AutoDropped = 257; // bool: an automatic box has given what it had, or the last round of a tree gave nothing
    public const int WorkerFree = 258; // bool: work on it needs no worker
    public const int HasReward = 259; // 1 while a hall holds a reward
}
