using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The card of a new task, in its dialog and on its flight to the other cards; opened with the task's id.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskItem.prefab", loadSync: true)]
public sealed class TaskItem : UIItem
{
    private const float LandingScale = .8f;

    [Component("/")]
    public Animation TaskAni = null!;

    [Component("Goods/ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("Goods/TextCount")]
    public UIText TextCount = null!;

    [Component("Goods/TextName")]
    public UIText TextName = null!;

    [Component("Goods/TextName/TextDescription")]
    public UIText TextDescription = null!;

    /// <summary>Makes the texts readable over the board.</summary>
    [GameObject("Shade")]
    public SceneObject Shade = null!;

    private int _taskId;

    public Transform GetTransform() => Transform;

    public void SetTextName(bool isShown)
    {
        TextName.Object.Active = isShown;
        Shade.Active &= isShown;
    }

    /// <summary>Pops up at a place of its parent.</summary>
    public void ShowAt(Vector3 place)
    {
        SetLocalPosition(place);
        Shade.Active = true;
        TaskAni.Play("Appear");
    }

    /// <summary>Flies to a world position, raises <see cref="EventIdDef.MainTaskItemUpdate"/> on arrival and recycles itself.</summary>
    public void PlayMoving(Vector3 target, float duration)
    {
        TaskAni.Play("RenWuLingQu");
        Transform.TweenLocalScale(LandingScale, duration);
        Transform.TweenLocalPosition(Transform.Parent!.ToLocal(target), duration).OnComplete(Land);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _taskId = (int)context!;
        var row = GetModule<MainTaskModule>().GetTaskInfo(_taskId).Info;
        ImageGoods.ShowTask(row, LoadAsset<Sprite>);
        TextCount.Value = $"{row.Quantity}";
        TextName.SetLocalizeId(row.Name);
        TextDescription.SetLocalizeId(row.Description);
        return base.OnOpen(context);
    }

    private void Land()
    {
        GameEvents.Dispatch(
            EventIdDef.MainTaskItemUpdate,
            new MainTaskRefreshData([_taskId], IsAddNewTask: true, IsEnterScene: false, Transforms: null)
        );
        Transform.KillTweens();
        Recycle();
    }
}
