using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.GuideConf;
using XlsxConvert.Auto.HintConf;
using XlsxConvert.Auto.PlotConf;
using XlsxConvert.Auto.TaskConf;

namespace Tests;

// Disables the guide for tests that are not about it.
public sealed partial class Given
{
    /// <summary>Marks all lessons and tip arrows as done in a saved state.</summary>
    public static void LessonsDone(SetData state)
    {
        foreach (var lesson in GuideUtils.GetAllGroup())
            state.GuideIds[lesson.GroupId] = true;
        TipsDone(state);
    }

    public static void TipsDone(SetData state)
    {
        foreach (var tip in Enum.GetValues<GuideTipsId>())
            state.ArrowIds[(int)tip] = (int)GuideArrowTipsState.HASDOING;
    }

    /// <summary>
    /// Removes stories, hints, task gifts and the camera tour from the tables, because no saved state can switch them off.
    /// </summary>
    public static GameOptions WithoutStories(GameOptions options) =>
        options
            .WithRows<PlotConf_Trigger_Record>(_ => true, row => row.PlotId = 0)
            .WithRows<TaskConf_task_Record>(_ => true, row => row.Plot = 0)
            .WithRows<HintConf_Hint_Record>(_ => true, row => row.Type = 0)
            .WithRows<GuideConf_GuideOther_Record>(_ => true, row => row.DropGoodsId = 0)
            .WithFunction(FunctionIdDef.ShowCameraSceneLevel, 0);
}
