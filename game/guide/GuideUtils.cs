using XlsxConvert.Auto.GuideConf;
using XlsxConvert.Auto.HintConf;

namespace Hotfix.Common.Utils;

/// <summary>The rows of the lesson tables, and the numbers and cells in their text columns.</summary>
public static class GuideUtils
{
    private const string MissingStep = "GuideStep Not Config,GroupId:{0},StepId:{1}";

    public static GuideConf_GuideStep_Record? GetGuideStep(int groupId, int stepId)
    {
        if (!GameTables.Reader.TryGetRecord<GuideConf_GuideStep_Record>("GroupId", groupId, "StepId", stepId, out var row))
            Logger.Error(LogTagDef.View, MissingStep, groupId, stepId);
        return row;
    }

    public static List<GuideConf_GuideStep_Record> GetAllGuideStep(int groupId) =>
        [.. GameTables.All<GuideConf_GuideStep_Record>().Where(row => row.GroupId == groupId)];

    public static List<GuideConf_GuideGroup_Record> GetAllGroup() => [.. GameTables.All<GuideConf_GuideGroup_Record>()];

    public static GuideConf_GuideGroup_Record? GetGuideGroup(int groupId) => Find<GuideConf_GuideGroup_Record>("GroupId", groupId);

    public static GuideConf_GuideOther_Record? GetGuideActionRecord(int actionId) => Find<GuideConf_GuideOther_Record>("Id", actionId);

    public static List<GuideConf_GuideOther_Record> GetGuideActionRecords() => [.. GameTables.All<GuideConf_GuideOther_Record>()];

    public static HintConf_Hint_Record? GetHintConf(int id) => Find<HintConf_Hint_Record>("Id", id);

    public static GuideConf_GuideArrowTips_Record? GetArrowTips(int id) => Find<GuideConf_GuideArrowTips_Record>("Id", id);

    public static List<Cell> ParseChangeGoodsLayerGrid(GuideConf_GuideStep_Record? step) =>
        step == null ? [] : ParseCells(step.ChangeLayerGrid, () => Logger.Error(LogTagDef.View, MissingStep, step.GroupId, step.StepId));

    public static List<Cell> ParseHideGoodsViewGrids(int groupId) => ParseCells(GetGuideGroup(groupId)?.HideGoodsViewGrid ?? "");

    /// <summary>Parses "x_y|x_y". Malformed entries are skipped.</summary>
    public static List<Cell> ParseCells(string text, Action? onBadEntry = null)
    {
        var cells = new List<Cell>();
        foreach (string entry in text.Split('|'))
            if (ParseCell(entry) is { } cell)
                cells.Add(cell);
            else
                onBadEntry?.Invoke();
        return cells;
    }

    /// <summary>Reads "x_y"; null when the text does not begin with two whole numbers.</summary>
    public static Cell? ParseCell(string text) =>
        text.Split('_') is [var x, var y, ..] && TableNumber.Whole(x) is { } cellX && TableNumber.Whole(y) is { } cellY
            ? new(cellX, cellY)
            : null;

    private static T? Find<T>(string key, int value)
        where T : class => GameTables.Reader.TryGetRecord<T>(key, value, out var row) ? row : null;
}
