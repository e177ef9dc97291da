/*
 * Shows the prize of one day as finished, current or still to come, by comparing the day's number
 * with the current day and the finish day from DailyTaskModule; the task that UpdateView returns
 * covers only the icon, as the rest is set before it.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The prize of one of the five days.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskRewardGoodsItem.prefab")]
public sealed class DailyTaskRewardGoodsItem : UIItem
{
    private const string FinishLineImagePath = DailyTaskDialog.TextureDir + "MissionProgress.png",
        UnFinishLineImagePath = DailyTaskDialog.TextureDir + "MissionProgress2.png";

    [Component("ImageLine")]
    public UIImage ImageLine = null!;

    [GameObject("ImageBG")]
    public SceneObject ImageBg = null!;

    [GameObject("ImageSelected")]
    public SceneObject ImageSelected = null!;

    [GameObject("ImageFinish")]
    public SceneObject ImageFinish = null!;

    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [GameObject("EFF_TuBiaoGlow")]
    public SceneObject Effect = null!;

    public Task UpdateView(TaskConf_day_Record day)
    {
        var tasks = GetModule<DailyTaskModule>();
        // With current day 3 and finish day 2, items 1 and 2 are finished, 3 is selected, and 3 to
        // 5 glow.
        bool isToday = tasks.GetCurrentDay() == day.Day,
            isFinish = tasks.GetFinishDay() >= day.Day;
        ImageFinish.Active = ImageBg.Active = isFinish;
        Effect.Active = !isFinish;
        ImageSelected.Active = isToday && !isFinish;
        // A prize finished today keeps the unfinished line until the current day moves on.
        ImageLine.Sprite = LoadAsset<Sprite>(isFinish && !isToday ? FinishLineImagePath : UnFinishLineImagePath);
        return ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, tasks.SubGoodsInfo(day.Prop), 0));
    }
}
