/*
 * Shows one daily task's icon and count from the TaskInfo that DailyTaskItem hands to UpdateView,
 * and keeps no task data of its own between calls.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The picture of a daily task with its progress.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskCollectGoodsItem.prefab")]
public sealed class DailyTaskCollectGoodsItem : UIItem
{
    private static readonly Color _green = new(.5568f, .9254902f, .2196078f, 1);

    [GameObject("ImageFinish")]
    public SceneObject ImageFinish = null!;

    [Component("Image")]
    public UIImage ImageIcon = null!;

    [Component("Count/TextCount")]
    public UIText TextCount = null!;

    [Component("Count/TextAllCount")]
    public UIText TextAllCount = null!;

    [GameObject("EFF_TuBiaoGlow")]
    public SceneObject Effect = null!;

    public void UpdateView(TaskInfo task)
    {
        ImageIcon.Sprite = LoadAsset<Sprite>(GetModule<DailyTaskModule>().GetPath(task.Info.Icon));
        ImageFinish.Active = task.State != TaskState.UnClaimable;
        // The glow marks only a task that waits to be claimed, while the finish mark above stays
        // on after the claim.
        Effect.Active = task.State == TaskState.Available;
        TextCount.Value = $"{task.Count}";
        // At 2 of 5 the count is green; at 5 of 5 it is white.
        TextCount.Color = task.IsFull ? Color.White : _green;
        TextAllCount.Value = $"{task.Info.Quantity}";
    }
}
