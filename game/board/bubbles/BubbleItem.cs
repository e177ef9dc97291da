using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Bubble;

/// <summary>
/// Shows one bubble of <see cref="BubbleModule"/>; open it with the bubble's id. Over the board it can be dragged, and a tap lets its goods
/// out. Over a window a tap only tells that window. It loads at once, because the event that fills or moves a bubble may follow its creation
/// in the same frame.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Bubble/Prefabs/Bubble.prefab", loadSync: true)]
public sealed class BubbleItem : UIItem
{
    /// <summary>Seconds from the tap until the burst is over.</summary>
    public const float BurstSeconds = .5f;

    private const float GlowSeconds = 2,
        ReceiveSeconds = .7f;

    private const int PlacesAround = 12;

    /// <summary>The board is seen from further away than a window, so this keeps the size on the screen.</summary>
    private const float ScaleOverWindow = .62f;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [Component("Bubble/Content/Image${range}", 1, BubbleModule.BubbleShowCount)]
    public List<UIImage> GoodsIcons = null!;

    [Component("Bubble/Content")]
    public Transform Content = null!;

    [Component("/")]
    public UIObjectMovement ObjectMovement = null!;

    [Component("/")]
    public Animation Animation = null!;

    [GameObject("Bubble")]
    public SceneObject BubbleContent = null!;

    [GameObject("EFF_QiQiuGlow")]
    public SceneObject EffGlow = null!;

    [GameObject("EFF_QiQiuDianJi")]
    public SceneObject EffClick = null!;

    [GameObject("Bubble/EFF_CaiLiaoiGlow")]
    public SceneObject EffRefresh = null!;

    private readonly BubbleModule _bubbleModule = GetModule<BubbleModule>();
    private ulong _bubbleId;
    private bool _canClick;
    private uint _waitRefreshEventCancelHandle;

    private static Vector3 BoardCenter => UILevel.GetLocalPositionByScreenCenter(UILevel.Object);
    private BubbleContext? Data => _bubbleModule.GetBubbleData(_bubbleId);

    public void RefreshIcon()
    {
        int[] goodsIds = _bubbleModule.GetBubbleShowGoodsIds(_bubbleId);
        foreach (var (icon, goodsId) in GoodsIcons.Zip(goodsIds))
        {
            icon.Color = Color.White.WithAlpha(goodsId == 0 ? 0 : 1);
            if (goodsId != 0)
                icon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
        }
        // The icons' places suit a full bubble; a single thing belongs in the middle.
        Content.LocalPosition = goodsIds.Count(id => id != 0) == 1 ? -GoodsIcons[0].Transform.LocalPosition : Vector3.Zero;
    }

    /// <summary>Places the bubble over the board, where it covers no other one.</summary>
    public void PlaceOverBoard(Vector3 place)
    {
        SetLocalPosition(FindRoom(place));
        ChangeDataLocation();
    }

    /// <summary>A bubble over a window stores the place at which it will reach the board, in case the game ends before it does.</summary>
    public void ChangeDataLocation()
    {
        if (Data is { } data)
            data.LocalPosition = (data.Type == BubbleType.SceneBubble ? ObjectMovement.RestPosition : BoardCenter) with { Z = 0 };
    }

    /// <summary>Flies in a bubble that was not in view, growing on its way to the middle of the screen.</summary>
    public void DoMoveCenter(Vector3 startPosition)
    {
        var center = FindRoom(BoardCenter);
        Data?.LocalPosition = center;
        SetScale(Vector3.Zero);
        SetLocalPosition(startPosition);
        ObjectMovement.Enabled = false;
        Transform.TweenLocalScale(.5f, .2f).Then(Transform.TweenLocalScale(1, .35f));
        Transform.TweenLocalPosition(center, .6f).OnComplete(Arrive);
    }

    /// <summary>Moves the bubble to the board after its window has closed.</summary>
    public void ToScene()
    {
        DelEvent();
        RefreshIcon();
        ToScreenCenter();
    }

    public void ToScreenCenter()
    {
        var end = UILevel.GetLocalPositionByScreenCenter(UILevel.Dialog);
        Transform.TweenLocalPosition(end, .3f).Then(Transform.TweenLocalScale(0, .3f).Eased(Ease.In)).OnComplete(EnterBoard);
    }

    /// <summary>New goods are shown only at this event, which tells that their pictures have flown in.</summary>
    public void SetWaitRefreshEvent(int eventId)
    {
        DelEvent();
        _waitRefreshEventCancelHandle = GameEvents.Dispatcher.AddEventListener(_ => PlayReceiveEffect(), eventId);
    }

    public void DelEvent()
    {
        if (_waitRefreshEventCancelHandle != 0)
            GameEvents.Dispatcher.RemoveEventListener(_waitRefreshEventCancelHandle);
        _waitRefreshEventCancelHandle = 0;
    }

    public void PlayReceiveEffect()
    {
        RefreshIcon();
        ShowFor(EffRefresh, ReceiveSeconds);
    }

    public void PlayShowBubbleAnimation()
    {
        Animation.Play();
        PlayToSceneEffect();
    }

    public void PlayToSceneEffect() => ShowFor(EffGlow, GlowSeconds);

    [Event(EventIdDef.PlayShowBubbleAnimation)]
    public void OnPlayShowBubbleAnimation(IEvent e)
    {
        if (e.TryGetContext(out ulong bubbleId) && bubbleId == _bubbleId)
            PlayShowBubbleAnimation();
    }

    [ComponentEvent("Bubble", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public void OnBubbleClick()
    {
        if (Data is not { } data)
            return;
        if (data.Type == BubbleType.UIBubble)
            GameEvents.Dispatch(EventIdDef.OnUiBubbleClick, data.BubbleIndex);
        else if (_canClick)
            Burst();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _bubbleId = context as ulong? ?? 0;
        if (Data is not { } data)
            return Task.FromResult(false);
        ObjectMovement.AddEndDragEvent(ChangeDataLocation);
        ObjectMovement.Enabled = _canClick = data is { Type: BubbleType.SceneBubble, IsOtherSceneFlag: false };
        if (_canClick)
            RefreshIcon();
        if (data.Type == BubbleType.UIBubble)
            SetScale(new(ScaleOverWindow));
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        DelEvent();
        if (Transform != null)
            Transform.KillTweens();
        return base.OnClose();
    }

    private void Burst()
    {
        PlaySoundById(SoundIdDef.OpenBubble);
        var place = GoodsLayer.ToLocal(Transform.Position);
        if (!_bubbleModule.DropBubbleData(_bubbleId, TilesUtils.PositionToTileLocation(new(place.X, place.Y))))
        {
            RefreshIcon();
            return;
        }
        EffClick.Active = true;
        EffGlow.Active = false;
        AnimationUtils.StopAnimation(BubbleContent.Transform);
        BubbleContent.Transform.TweenLocalScale(0, BurstSeconds);
    }

    private void EnterBoard()
    {
        SetParent(HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object));
        PlaceOverBoard(BoardCenter);
        Arrive();
    }

    private void Arrive()
    {
        PlayShowBubbleAnimation();
        ObjectMovement.Enabled = _canClick = true;
        ChangeDataLocation();
        SetVisible(!GetModule<GuideModule>().IsGuiding()); // the board shows it after the lesson
    }

    /// <summary>
    /// This place if no other bubble floats there, else one of six around it, or of six further out. When those are taken, too, this one: still
    /// further out the player might never get there.
    /// </summary>
    private Vector3 FindRoom(Vector3 middle)
    {
        float width = ((RectTransform)Transform).Size.X;
        var taken = _bubbleModule
            .GetAllBubbleData()
            .Where(other => other is { Type: BubbleType.SceneBubble, IsOtherSceneFlag: false } && other.BubbleIndex != _bubbleId)
            .Select(other => other.LocalPosition)
            .ToList();
        return Enumerable
            .Range(0, PlacesAround)
            .Select(i => middle + new Vector3(MathF.Cos(i * MathF.Tau / 6), MathF.Sin(i * MathF.Tau / 6), 0) * (width * (1 + i / 6)))
            .Prepend(middle)
            .FirstOrDefault(place => !taken.Exists(other => Vector3.Distance(other, place) < width / 2), middle);
    }

    /// <summary>An effect that is running is not started again.</summary>
    private void ShowFor(SceneObject effect, float seconds)
    {
        if (effect.Active)
            return;
        effect.Active = true;
        AttachTimer(seconds, () => effect.Active = false);
    }
}
