using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Album;

/// <summary>A photo in the album. A new find lies under a present; a tap opens it and pays its gold.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/PhotoGoodsItem")]
public sealed class PhotoGoodsItem : Photo
{
    private const int FlyingCoins = 6;

    // Milliseconds from the tap until the coins start flying, the photo appears and the counter is updated.
    private const int FlightDelay = 500,
        RevealDelay = 700,
        CounterDelay = 1400;

    [Component("AnimArea")]
    public Transform AnimArea = null!;

    [Component("ItemIcon")]
    public Animation OnceAnim = null!;

    private PhotoAlbumAnim? _effect;

    private bool IsAvailable => Album.HasState(Data.GoodsId, PhotoAlbumModule.State.Available);

    public void SetData(PhotoGoodsItemData data)
    {
        Data = data;
        UpdateView().Forget();
    }

    public async Task UpdateView()
    {
        await ShowPhoto(
            isFirstOfRow: Data.IsCharacter ? Data.Index == 0 : Data.Index % PhotoGoodsList.PerLineItemsCount == 0,
            showsGoods: !IsAvailable,
            isBest: Data is { Type: (int)PhotoTabButtonAssetPath.Type.House, IsLast: true }
        );
        if (IsAvailable)
            _effect ??= await CreateSubView<PhotoAlbumAnim>(AnimArea);
        _effect?.SetAnimActive(IsAvailable);
        if (!IsAvailable)
            return;
        _effect?.ChangeAnim(PhotoAlbumAnim.WaitClip);
        _effect?.SetEffect(isEffect1: true, isActive: true);
    }

    public void OnButtonClick() => GameEvents.Dispatch(EventIdDef.HandBookGoodsClick, Data.GoodsId);

    /// <summary>Pays at once: the photo may be scrolled away or closed before its effect ends.</summary>
    [Event(EventIdDef.HandBookGoodsClick)]
    public async Task OnGoodsClick(IEvent e)
    {
        if (!e.TryGetContext(out int goodsId) || goodsId != Data.GoodsId || !IsAvailable)
            return;
        Album.SetState(goodsId, (int)PhotoAlbumModule.State.Received);
        GetModule<PlayerModule>().AddPlayerResources(ResourceType.Gold, Album.GetAwardCount(goodsId), CounterDelay, sendEvent: true);
        _effect?.ChangeAnim(PhotoAlbumAnim.OpenClip);
        _effect?.SetEffect(isEffect1: false, isActive: true);
        RewardFlight.Start(Transform, ResourceType.Gold, FlyingCoins, FlightDelay);
        await Wait.Milliseconds(RevealDelay, GetDestroyCancellationToken());
        if (GetViewState() != ViewState.Opened) // the list has reused the object for another photo
            return;
        _effect?.SetEffect(isEffect1: false, isActive: false);
        await UpdateView();
        OnceAnim.Play();
        if (Data.IsCharacter && Album.IsGoodsListRecv(goodsId))
            GameEvents.Dispatch(EventIdDef.CharacterClick, CharacterCollectionList.KeepSelection);
    }

    protected override void OnActivate() => ItemIcon.OnClick += OnButtonClick;

    protected override bool OnClose()
    {
        _effect?.Recycle();
        _effect = null;
        return base.OnClose();
    }
}
