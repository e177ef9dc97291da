using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;
using State = Hotfix.Game.Modules.PhotoAlbumModule.State;

namespace Hotfix.Game.UI.Album;

/// <summary>
/// The album page of the islanders; opened with a <see cref="PhotoContext"/>. The selected islander is a question mark until a keepsake is
/// found, then a row of keepsakes, and a portrait with a story once all rewards are claimed.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/CharacterCollection.prefab")]
public sealed class CharacterCollectionList : UIItem
{
    public const string UnLockMaterial = "Assets/Bundles/UI/UIView/PhotoAlbum/Materials/UnlockMaterial.mat",
        NormalMaterial = "Assets/Bundles/UI/UIView/PhotoAlbum/Materials/Normal.mat";

    /// <summary>Payload of <see cref="EventIdDef.CharacterClick"/> that refreshes the page without changing the selection.</summary>
    public const int KeepSelection = -1;
    private const int PerLineItemsCount = 6;

    [Component("CharacterInfo/TextName")]
    public UIText TextName = null!;

    [Component("CharacterInfo/ScrollInfo/Viewport/Content")]
    public UIText TextInfo = null!;

    [GameObject("CharacterInfo/ImageMask/ImageQuestion")]
    public SceneObject ImageQuestion = null!;

    [Component("CharacterInfo/ImageMask/ImageCharacter")]
    public UIImage ImageCharacter = null!;

    [Component("CharacterInfo/HorizontalScrollView")]
    public UIScrollRect HorizontalScrollView = null!;

    [SubView("CharacterInfo/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<CharacterCollectingGoodsItem> Content = null!;

    [Component("CharacterScrollView")]
    public UIScrollRect CharacterScrollView = null!;

    [SubView("CharacterScrollView/Viewport/Content")]
    public UILayoutGroup<CharacterItem> CharacterContent = null!;

    private readonly PhotoAlbumModule _photoAlbumModule = GetModule<PhotoAlbumModule>();
    private PhotoContext _items;
    private int _selected;

    /// <summary>Cursor over the islanders with an unclaimed reward.</summary>
    private int _clickTabCount = -1;

    private List<int> Entries => _items.DataList!;
    private List<int> Chain => _photoAlbumModule.GetGoodsList(Entries[_selected]);

    [Event(EventIdDef.CharacterClick)]
    public void OnCharacterItemClick(IEvent e)
    {
        if (e.TryGetContext(out int index) && index != KeepSelection)
            _selected = index;
        UpdateView();
    }

    public void UpdateView()
    {
        UpdateInfo().Forget();
        InitCharacterLayoutGroup();
    }

    /// <summary>Selects the next islander with a reward. <see cref="UpdateView"/> then shows him or her.</summary>
    public void RefreshPage()
    {
        var rewards = _photoAlbumModule.GetHasRewardId(Entries);
        if (rewards.Count == 0)
            return;
        _clickTabCount = _clickTabCount + 1 < rewards.Count ? _clickTabCount + 1 : 0;
        _selected = Entries.IndexOf(rewards[_clickTabCount]);
        int place = _selected + 1;
        CharacterScrollView.VerticalNormalizedPosition = 1 - (float)(place - place % PerLineItemsCount) / Entries.Count;
    }

    protected override void OnActivate()
    {
        Content.SetItemEnabledAction(ItemEnabled);
        CharacterContent.SetItemEnabledAction(ItemCharacterEnabled);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _items = (PhotoContext)context!;
        return base.OnOpen(context);
    }

    private async Task UpdateInfo()
    {
        int entry = Entries[_selected],
            islander = _photoAlbumModule.GetLastId(Chain);
        var state = (State)_photoAlbumModule.GetCharacterState(entry);
        bool isComplete = state == State.Received;
        TextName.SetLocalizeId(isComplete ? _photoAlbumModule.GetGoodInfo(islander).Config.Name : "ID_HANDBOOK_TITLE_NAME");
        TextInfo.SetLocalizeId(isComplete ? _photoAlbumModule.GetHandBookInfo(entry)!.Describe : "ID_HANDBOOK_CHARACTER_INTRODUCE");
        ImageCharacter.Sprite = LoadAsset<Sprite>(_photoAlbumModule.GetNpcAnimationPath(islander));
        ImageCharacter.Material = LoadAsset<Material>(isComplete ? NormalMaterial : UnLockMaterial);
        (ImageQuestion.Active, ImageCharacter.Object.Active) = (state == State.UnClaimable, state != State.UnClaimable);
        (HorizontalScrollView.Object.Active, TextInfo.Object.Active) = (state == State.Available, state != State.Available);
        if (state != State.Available)
            return;
        InitLayoutGroup();
        int lastReward = _photoAlbumModule.GetLastRewardIndex(entry, out int allGoods);
        await Wait.NextFrame(GetDestroyCancellationToken());
        HorizontalScrollView.HorizontalNormalizedPosition = (lastReward + 1f) / allGoods;
    }

    private void InitLayoutGroup()
    {
        Content.ItemCount = Chain.Count;
        Content.ForceRebuildItems(immediately: false);
    }

    private void InitCharacterLayoutGroup()
    {
        CharacterContent.ItemCount = Entries.Count;
        CharacterContent.ForceRebuildItems(immediately: false);
    }

    private Task<bool> ItemEnabled(CharacterCollectingGoodsItem item, int index) =>
        item.Open(new PhotoGoodsItemData(Chain[index], index, Root: _items.RootTransform, IsCharacter: true));

    private Task<bool> ItemCharacterEnabled(CharacterItem item, int index) =>
        item.Open(
            new PhotoGoodsItemData(
                _photoAlbumModule.GetLastId(_photoAlbumModule.GetGoodsList(Entries[index])),
                index,
                IsHasQuestion: (State)_photoAlbumModule.GetCharacterState(Entries[index]) == State.UnClaimable,
                IsSelect: index == _selected
            )
        );
}
