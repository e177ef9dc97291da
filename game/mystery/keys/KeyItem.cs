using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Key = Hotfix.Game.Modules.Keys.Key;

namespace Hotfix.Game.UI.Popup;

/// <summary>A key on the board. It may be dragged; a tap sends it to the next centre area. Open it with its <see cref="Key"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/KeyItem.prefab")]
public sealed class KeyItem : GameObjectView
{
    /// <summary>An arrow points at keys until this area is open.</summary>
    private const int FirstCenterAreaId = 2102;
    private const string VanishClip = "YuMaoDianJi";
    private const float FlySeconds = 1,
        FlyScale = .3f;

    [Component("/")]
    public UIObjectMovement Movement = null!;

    [Component("/")]
    public Graphic Graphic = null!;

    [Component("/")]
    public Animation Animation = null!;

    [GameObject("EFF_YuMaoGlow1")]
    public SceneObject Tail1 = null!;

    [GameObject("EFF_YuMaoGlow2")]
    public SceneObject Tail2 = null!;

    [GameObject("ArrowPopup")]
    public SceneObject Arrow = null!;

    private readonly KeyModule _keyModule = GetModule<KeyModule>();
    private readonly AreaModule _areaModule = GetModule<AreaModule>();
    private Key _key = null!;
    private bool _isDrag;

    /// <summary>True while the key flies to an area or vanishes.</summary>
    public bool IsFlying { get; private set; }

    /// <summary>Sends the key to the next centre area. With no centre area left, the key vanishes.</summary>
    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public async Task OnItemClick()
    {
        if (_isDrag || IsFlying)
            return;
        if (_areaModule.GetNextUnlockArea(AreaType.Center) is { } area)
        {
            GameEvents.Dispatch(EventIdDef.KeyUnlockArea, new KeyUnlockAreaEventContext(_key.Index, area));
            return;
        }
        IsFlying = true;
        await Animation.PlayUntilFinished(VanishClip, GetDestroyCancellationToken());
        _keyModule.RemoveKey(_key.Index);
    }

    [Event(EventIdDef.AreaActivated)]
    public void OnAreaActivated(IEvent e) => UpdateArrow();

    /// <summary>Flies to a point of the world and opens the area on arrival.</summary>
    public void FlyTo(int areaId, Vector3 wp)
    {
        if (IsFlying)
            return;
        SetFlying(true);
        Transform.KillTweens(); // the key may still be gliding back from the edge
        Transform.TweenLocalScale(FlyScale, FlySeconds);
        Transform.TweenLocalPosition(WpToLp(wp), FlySeconds).OnComplete(() => Arrive(areaId));
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _key = (Key)context!;
        SetLocalPosition(_key.LocalPosition);
        Movement.AddBeginDragEvent(OnDrag);
        Movement.AddEndDragEvent(OnDragEnd);
        UpdateArrow();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        Transform.KillTweens();
        return base.OnClose();
    }

    private void OnDrag() => _isDrag = true;

    private void OnDragEnd()
    {
        _isDrag = false;
        _keyModule.MoveKey(_key.Index, Movement.RestPosition);
    }

    /// <summary>A key that the area refuses returns to its place.</summary>
    private void Arrive(int areaId)
    {
        if (_keyModule.UseKey(_key.Index, areaId))
            return;
        Transform.TweenLocalScale(1, FlySeconds);
        Transform.TweenLocalPosition(_key.LocalPosition, FlySeconds).OnComplete(() => SetFlying(false));
    }

    private void SetFlying(bool isFlying)
    {
        IsFlying = Tail1.Active = Tail2.Active = isFlying;
        Graphic.TakesTouches = !isFlying;
        UpdateArrow();
    }

    private void UpdateArrow() => Arrow.Active = !IsFlying && _areaModule.GetArea(FirstCenterAreaId) is { State: not AreaState.Activated };

    private Vector3 WpToLp(Vector3 wp) => Transform.Parent!.ToLocal(wp) with { Z = 0 };
}
