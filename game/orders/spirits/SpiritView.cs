using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>
/// A spirit that drifts across the island. The player may drag it, or tap it for its goods; one that flies out untapped is lost. The views are
/// pooled: each refresh with a <see cref="SpiritContext"/> starts another spirit.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/SpiritItem.prefab")]
public sealed class SpiritView : GameObjectView
{
    private const string SpiritNormalPrefab = "Assets/Bundles/Effects/Prefabs/EFF_XiaoJingLing_H.prefab",
        SpiritMainSceneViceIslandPrefab = "Assets/Bundles/Effects/Prefabs/EFF_XiaoJingLing_ViceIsland_L.prefab",
        SpiritAdPrefab = "Assets/Bundles/Effects/Prefabs/EFF_XiaoJingLing_Z.prefab",
        FoliagePrefab = "Assets/Bundles/Effects/Prefabs/EFF_Foliage.prefab";

    // In units of the floating canvas: the speed per second, one step of the start grid, and the height at which flights end.
    private const float MoveSpeed = 30,
        PosRange = 100,
        EndHeight = -2300;

    /// <summary>The point of the screen from which the start grid is measured: just left of it, and low enough for every flight to cross it.</summary>
    private static readonly Vector2 _gridOrigin = new(-80, ScreenSize.Height * .6f);

    /// <summary>How far a spirit stays away from the middle of a statue, in units of the floating canvas.</summary>
    private const float StatueRadius = 320;

    /// <summary>How many ways are tried before one over a statue is taken.</summary>
    private const int WayTries = 20;

    private const float LandSeconds = .5f;
    private const int RecycleDelay = 2000;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [Component("Board/FloatUIObject", absolute: true)]
    public RectTransform FloatUIObject = null!;

    [Component("/")]
    public UIObjectMovement Movement = null!;

    [Component("/")]
    public UIButton Button = null!;

    [GameObject("BreakParticle")]
    public SceneObject BreakParticle = null!;

    /// <summary>The video badge.</summary>
    [GameObject("CameraBusiness")]
    public SceneObject CameraBusiness = null!;

    [SubView("CameraBusiness")]
    public VideoIcon VideoIcon = null!;

    [GameObject("NormalGift")]
    public SceneObject NormalGift = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly NewSpiritModule _spiritModule = GetModule<NewSpiritModule>();

    /// <summary>The spirit figures created so far, cached by template path.</summary>
    private readonly Dictionary<string, SceneObject> _looks = [];

    /// <summary>Null while the view waits in the pool.</summary>
    private SpiritContext? _spiritContext;
    private Tween? _flight;
    private Vector3 _moveEndPosition;
    private bool _isDrag,
        _isChoosing;

    private Cell CellBelow => TilesUtils.PositionToTileLocation(GoodsLayer.ToLocal(Transform.Position).AsVector2());

    /// <summary>Whether the view holds no spirit and may be used again.</summary>
    public bool UserSpirit() => _spiritContext == null;

    public void PauseDoMove() => _flight?.Kill();

    public void OnRecycleCallBack()
    {
        PauseDoMove();
        _flight = null;
    }

    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public Task OnItemClick() =>
        _isDrag || _isChoosing || _spiritContext is not { IsComplete: false } spirit ? Task.CompletedTask
        : spirit.IsAdvertisingSpirit ? OpenAdvertisingSpirit(spirit)
        : spirit.IsViceIslandSpirit ? ReceiveMainViceIslandSpirit(spirit.GoodsItems[0].GoodsId)
        : ReceiveNormalSpirit(spirit.GoodsItems[0].GoodsId);

    /// <summary>The spirit of the crop festival leaves with its festival, unless the player is holding it.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public void OnActivityStateRefresh(IEvent e)
    {
        if (
            _spiritContext is { IsComplete: false, IsActivitySpirit: true }
            && !_isDrag
            && e.TryGetContext(out int activityId)
            && GetModule<ActivityModule>().ActDic.GetValueOrDefault(activityId)
                is { ActType: ActivityType.Crop, State: ActivityStateType.Over }
        )
            Vanish();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        Movement.AddBeginDragEvent(OnDrag);
        Movement.AddEndDragEvent(OnDragEnd);
        SetActive(false);
        return base.OnOpen(context);
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        if (context is not SpiritContext spirit)
            return false;
        (_spiritContext, _isDrag, _isChoosing) = (spirit, false, false);
        BreakParticle.Active = false;
        CameraBusiness.Active = spirit.IsAdvertisingSpirit;
        NormalGift.Active = spirit is { IsAdvertisingSpirit: false, IsActivitySpirit: false };
        Movement.Enabled = Button.Enabled = true;
        ExecuteAnimation(spirit);
        SetActive(true);
        await ShowSpirit(spirit);
        return await base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        OnRecycleCallBack();
        return base.OnClose();
    }

    /// <summary>A spirit that is hidden during a lesson waits, so that it does not fly away unseen.</summary>
    protected override bool DoHide()
    {
        bool isHidden = base.DoHide();
        if (_spiritContext is { IsComplete: false })
            PauseDoMove();
        return isHidden;
    }

    protected override bool DoShow()
    {
        if (_spiritContext is { IsComplete: false } && !_isDrag && !_isChoosing)
            ContinueMove();
        return base.DoShow();
    }

    private async Task ShowSpirit(SpiritContext spirit)
    {
        string path =
            spirit.IsAdvertisingSpirit ? SpiritAdPrefab
            : spirit.IsViceIslandSpirit ? SpiritMainSceneViceIslandPrefab
            : spirit.IsActivitySpirit ? FoliagePrefab
            : SpiritNormalPrefab;
        if (!_looks.ContainsKey(path) && await LoadAssetAsync<Prefab>(path) is { } template)
        {
            _looks[path] = template.Create(Transform);
            _looks[path].Transform.SiblingIndex = CameraBusiness.Transform.SiblingIndex;
        }
        _looks.GetValueOrDefault(path)?.Active = true;
    }

    private void HideSpirit()
    {
        foreach (var look in _looks.Values)
            look.Active = false;
        NormalGift.Active = false;
        CameraBusiness.Active = false;
    }

    /// <summary>Starts to the left of the screen and drifts down to the right.</summary>
    private void ExecuteAnimation(SpiritContext spirit)
    {
        var camera = GameApp.Instance().SceneCamera!;
        camera.ScreenToLocal(_gridOrigin, FloatUIObject, out var origin);
        SetLocalPosition(new(origin + _spiritModule.GetSpiritGeneratePosition(spirit.SpiritId) * PosRange, 0));
        _moveEndPosition = GetAnimationEndPosition();
        ContinueMove();
    }

    /// <summary>Somewhere beyond the bottom right corner of the island, if possible on a way past the statues, which take taps themselves.</summary>
    private Vector3 GetAnimationEndPosition()
    {
        var statues = new List<ArtworkBehaviour>();
        GoodsLayer.Object.GetComponentsInChildren(statues, includeInactive: false);
        var places = statues.ConvertAll(statue => FloatUIObject.ToLocal(statue.Transform.Position).AsVector2());
        var end = RandomXy(FloatUIObject);
        for (int tries = 1; tries < WayTries && places.Exists(place => Passes(place, end.AsVector2())); tries++)
            end = RandomXy(FloatUIObject);
        return end;
    }

    /// <summary>Whether the straight way from here to the end leads over this place.</summary>
    private bool Passes(Vector2 place, Vector2 end)
    {
        var start = Transform.LocalPosition.AsVector2();
        var way = end - start;
        float part = Math.Clamp(Vector2.Dot(place - start, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(place, start + way * part) < StatueRadius;
    }

    private static Vector3 RandomXy(RectTransform area) => new((int)(area.Size.X / 2) + RandomUtils.Range(200, 2000), EndHeight, 0);

    private void ContinueMove()
    {
        _isChoosing = false;
        PauseDoMove();
        float seconds = Vector3.Distance(Transform.LocalPosition, _moveEndPosition) / MoveSpeed;
        _flight = Transform.TweenLocalPosition(_moveEndPosition, seconds).Eased(Ease.Line).OnComplete(Vanish);
    }

    private void OnDrag()
    {
        _isDrag = true;
        PauseDoMove();
        PlaySoundById(SoundIdDef.ElfDrag);
    }

    private void OnDragEnd()
    {
        _isDrag = false;
        _moveEndPosition = GetAnimationEndPosition();
        ContinueMove();
    }

    private Task ReceiveNormalSpirit(int goodsId)
    {
        if (!_goodsModule.FindNearBySpace(CellBelow, out var cell))
        {
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
            return Task.CompletedTask;
        }
        _goodsModule.AddSingleGoods(goodsId, cell, isPlayAppearAnim: true, dropEffect: true);
        return PlayBreakAnimation(cell);
    }

    /// <summary>The visitor from Murmur Isle drops its gift from where it is.</summary>
    private Task ReceiveMainViceIslandSpirit(int goodsId)
    {
        if (!_goodsModule.DropGoods(CellBelow, new GoodsDrop([goodsId]), null))
        {
            Logger.Warning(LogTagDef.Game, "Receive MainScene ViceIslandSpirit fail! GoodsId is {0}", goodsId);
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
            return Task.CompletedTask;
        }
        MarkComplete();
        Burst();
        return RecycleSpirit();
    }

    private Task OpenAdvertisingSpirit(SpiritContext spirit)
    {
        _isChoosing = true;
        PauseDoMove();
        return OpenRewardSelectDialog(spirit);
    }

    private async Task OpenRewardSelectDialog(SpiritContext spirit)
    {
        if (await CreateTopView<SpiritAdvertising>(GetDestroyCancellationToken(), spirit) is { } choice)
            choice.SetSelectCallBack(ExecuteGoodsDrop, ContinueMove);
        else
            ContinueMove();
    }

    /// <summary>The goods chosen for a video land beside the spirit or, without room for all of them, wait in a bubble.</summary>
    private Task ExecuteGoodsDrop(SpiritGoodsContext goods)
    {
        if (_goodsModule.FindNearBySpace(CellBelow, goods.GoodsCount, out var cells))
        {
            foreach (var cell in cells)
                _goodsModule.AddSingleGoods(goods.GoodsId, cell, isPlayAppearAnim: true);
            GameEvents.Dispatch(EventIdDef.MoveCameraLookTiles, cells[^1]);
            return PlayBreakAnimation(cells[^1]);
        }
        ulong bubbleId = GetModule<BubbleModule>()
            .CreateBubbleToScene(
                Enumerable.Repeat(goods.GoodsId, goods.GoodsCount),
                UILevel.GetLocalPositionByScreenCenter(UILevel.Object)
            );
        GameEvents.Dispatch(EventIdDef.PlayShowBubbleAnimation, bubbleId);
        Vanish();
        return Task.CompletedTask;
    }

    /// <summary>The spirit lands on the cell of its gift and bursts there.</summary>
    private Task PlayBreakAnimation(Cell cell)
    {
        MarkComplete();
        PlaySoundById(SoundIdDef.ElfDrag);
        var target = FloatUIObject.ToLocal(GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0)));
        _flight = Transform.TweenLocalPosition(target with { Z = 0 }, LandSeconds).OnComplete(Burst);
        return RecycleSpirit();
    }

    /// <summary>Marks the spirit complete, so that it is no longer saved, and lets touches pass through it to its gift.</summary>
    private void MarkComplete()
    {
        PauseDoMove();
        Movement.Enabled = Button.Enabled = false;
        _spiritModule.MarkSpiritToComplete(_spiritContext!.SpiritId);
    }

    private void Burst()
    {
        PlaySoundById(SoundIdDef.ElfLand);
        ResetSpiritState();
    }

    private void ResetSpiritState()
    {
        HideSpirit();
        BreakParticle.Active = true;
    }

    private async Task RecycleSpirit()
    {
        await Wait.Milliseconds(RecycleDelay, GetDestroyCancellationToken());
        Vanish();
    }

    /// <summary>
    /// Ends the spirit, however it went. The view returns to the pool first, because the end of a batch may start the next one at once.
    /// </summary>
    private void Vanish()
    {
        var spirit = _spiritContext!;
        if (!spirit.IsComplete)
            MarkComplete();
        _spiritContext = null;
        DoCompleteState();
        GameEvents.Dispatch(EventIdDef.BreakSpirit, spirit.SpiritId);
        _spiritModule.SpiritComplete();
    }

    private void DoCompleteState()
    {
        PauseDoMove();
        HideSpirit();
        BreakParticle.Active = false;
        SetActive(false);
    }
}
