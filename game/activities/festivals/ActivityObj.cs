using Clientproto;
using XlsxConvert.Auto.ActivityConf;

namespace Hotfix.Game.Modules;

/// <summary>A festival and the player's progress in it. Times are seconds of the server's clock; texts are text ids.</summary>
public sealed class ActivityObj
{
    public int ActivityId { get; init; }
    public ActivityType ActType { get; init; }
    public ActivityClass ActClass { get; init; }
    public ActivityStateType State { get; set; }

    /// <summary>The islands on which the festival's points count.</summary>
    public List<int> SceneIds { get; init; } = [];

    /// <summary>The islands on which the festival's elves appear.</summary>
    public List<int> ActivitySceneIds { get; init; } = [];

    // The entry on the home screen and the festival's windows.
    public string PrefabPath { get; init; } = "";
    public ActivityResourceType ResourceType { get; init; }
    public string Name { get; init; } = "";
    public string Desc { get; init; } = "";
    public string Description { get; init; } = "";
    public string ImageResources { get; init; } = "";
    public string ResourceInfo { get; init; } = "";
    public string TextInfo { get; init; } = "";

    // The notice that is shown before the festival opens.
    public long PreviewTime { get; init; }
    public string PreviewPrefab { get; init; } = "";
    public string PreviewTip { get; init; } = "";
    public string PreviewResource { get; init; } = "";
    public string PreviewText { get; init; } = "";

    // A local festival opens between two levels and lasts for Time.
    public int OpenLevel { get; init; }
    public int EndLevel { get; init; }
    public int Time { get; init; }
    public long StartTime { get; set; }

    /// <summary>0 for a local festival, which has <see cref="StartTime"/> instead.</summary>
    public long OpenTime { get; init; }
    public long CloseTime { get; set; }

    public int AwardListId { get; init; }

    /// <summary>The steps, by rising points.</summary>
    public List<CommActAward> AwardList { get; init; } = [];
    public int CurProgress { get; set; }

    /// <summary>The steps whose free prize was claimed; for a festival of gift packs, the packs that were bought.</summary>
    public Dictionary<int, bool> RecvProgresses { get; } = [];

    /// <summary>The steps whose paid prize was claimed.</summary>
    public Dictionary<int, bool> PayRecvProgresses { get; } = [];

    /// <summary>Diamonds for the festival pass.</summary>
    public int PayCost { get; init; }

    /// <summary>The pass, or the growth fund, is bought.</summary>
    public bool HasPay { get; set; }

    /// <summary>The player has answered the last offer, at the festival's end.</summary>
    public bool HasPopUp { get; set; }

    /// <summary>The points that elves still carry, by bubble id.</summary>
    public Dictionary<ulong, ProgressBubble> BubbleDic { get; private set; } = [];
    public ulong BubbleMaxId { get; private set; }

    /// <summary>Whether the festival changes a rule of the game while it runs, instead of having steps.</summary>
    public bool IsPerk => ActType is ActivityType.Shop or ActivityType.Craftsman or ActivityType.CurrencyConverter or ActivityType.Crop;

    /// <summary>Whether the festival collects points towards steps.</summary>
    public bool HasTrack => !IsPerk && ActType is not (ActivityType.GrowFund or ActivityType.ActGift);

    /// <summary>A growth fund has no end that a player would meet, but leaves when it has paid all its steps.</summary>
    public bool IsPaidOut => ActType == ActivityType.GrowFund && HasPay && PayRecvProgresses.Count == AwardList.Count;

    /// <summary>Whether the end lies ahead by the clock; <see cref="State"/> may be out of date.</summary>
    public bool IsBeforeEnd => ActClass == ActivityClass.Pernanment || ServerClock.Now < CloseTime;

    public static ActivityObj FromConfig(ActivityConf_Activity_Record row)
    {
        var activity = new ActivityObj
        {
            ActivityId = row.Id,
            ActType = (ActivityType)row.Type,
            ActClass = ActivityClass.Local,
            SceneIds = SceneUtils.ParseSceneIds(row.Scene),
            ActivitySceneIds = SceneUtils.ParseSceneIds(row.ActivityScene),
            PrefabPath = PathDef.ActivityContentPrefabDir + row.PrefabPath,
            ResourceType = (ActivityResourceType)row.Type1,
            Name = row.Name,
            Desc = row.Describe,
            ImageResources = row.Resource,
            ResourceInfo = row.Resource1,
            TextInfo = row.Text1,
            OpenLevel = row.LevelMin,
            EndLevel = row.LevelMax,
            Time = row.Time,
            AwardListId = row.Award,
            PayCost = ActivityModule.ActivityCost,
        };
        GameTables.Reader.TraverseRecords<ActivityConf_Award_Record>(
            "Id",
            row.Award,
            step =>
                activity.AwardList.Add(
                    new()
                    {
                        Progress = step.Progress,
                        Award = step.Award,
                        Amount = step.Amount,
                        PayAward = step.PayAward,
                        PayAmount = step.PayAmount,
                        Spirit = step.Spirit,
                        Level = step.Level,
                    }
                )
        );
        return activity;
    }

    /// <summary>Builds a festival without its progress. Null for a class that the server cannot send.</summary>
    public static ActivityObj? FromServer(ActData data)
    {
        var actClass = (ActivityClass)data.Classification;
        if (actClass is not (ActivityClass.Sever or ActivityClass.SeverNoLimit or ActivityClass.Pernanment))
            return null;
        var timed = actClass == ActivityClass.Pernanment ? new() : data;
        return new()
        {
            ActivityId = data.ActId,
            ActType = (ActivityType)data.ActType,
            ActClass = actClass,
            SceneIds = SceneUtils.ParseSceneIds(data.Scene),
            ActivitySceneIds = SceneUtils.ParseSceneIds(data.ActivityScene),
            PrefabPath = PathDef.ActivityContentPrefabDir + data.PrefabPath,
            ResourceType = (ActivityResourceType)data.Type1,
            Name = data.Name,
            Desc = data.Desc,
            Description = data.Describe1,
            ImageResources = data.Resource,
            ResourceInfo = data.Resource1,
            TextInfo = data.Text1,
            PreviewTime = timed.ShowTime,
            PreviewPrefab = timed.PrefabPath1,
            PreviewTip = timed.PreviewTipText,
            PreviewResource = timed.Advance,
            PreviewText = timed.ShowText,
            OpenTime = timed.OpenTime,
            CloseTime = timed.EndTime,
            PayCost = data.CommActData?.PayCost ?? 0,
            AwardList = [.. data.CommActData?.AwardList ?? []],
        };
    }

    public int GetActivitySceneId() => ActivitySceneIds.FirstOrDefault();

    /// <summary>The island that the festival has to itself, or 0.</summary>
    public int GetIslandActivitySceneId() =>
        ActType == ActivityType.ActivityIsland ? ActivitySceneIds.Find(sceneId => sceneId != SceneDef.MainSceneId) : 0;

    /// <summary>Loads the server's progress. Claims that the server does not list are kept.</summary>
    public void LoadProgress(CommActData saved)
    {
        (CurProgress, HasPay) = (saved.CurProgress, saved.HasPay);
        foreach (var (step, isTaken) in saved.RecvProgresses)
            RecvProgresses[step] = isTaken;
        foreach (var (step, isTaken) in saved.PayRecvProgresses)
            PayRecvProgresses[step] = isTaken;
        LoadServerBubble(saved.BubbleIndex, saved.Bubbles);
    }

    public void LoadServerBubble(ulong maxId, IDictionary<ulong, ProgressBubble> bubbles) =>
        (BubbleMaxId, BubbleDic) = (maxId, Copy(bubbles));

    /// <summary>Stores points for an elf and returns the id of the new bubble.</summary>
    public ulong CreateProgressBubble(int progress)
    {
        BubbleDic[++BubbleMaxId] = new() { Index = BubbleMaxId, Progress = progress };
        return BubbleMaxId;
    }

    /// <summary>The upload holds only id, opening time and progress; the server keeps the rest.</summary>
    public ActData ToUpload() =>
        new()
        {
            ActId = ActivityId,
            OpenTime = ActClass == ActivityClass.Local ? StartTime : OpenTime,
            CommActData = new()
            {
                CurProgress = CurProgress,
                Bubbles = { Copy(BubbleDic) },
                BubbleIndex = BubbleMaxId,
                RecvProgresses = { RecvProgresses.Keys.ToDictionary(step => step, _ => true) },
                PayRecvProgresses = { PayRecvProgresses.Keys.ToDictionary(step => step, _ => true) },
                HasPay = HasPay,
                HasPopUp = HasPopUp ? 0 : 1,
            },
        };

    private static Dictionary<ulong, ProgressBubble> Copy(IDictionary<ulong, ProgressBubble> bubbles) =>
        bubbles.ToDictionary(bubble => bubble.Key, bubble => bubble.Value.Clone());
}
