using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Album;

/// <summary>An islander's icon in the grid; a tap selects the islander. Opened with a <see cref="PhotoGoodsItemData"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/CharacterItem.prefab")]
public sealed class CharacterItem : LockableButton
{
    private const float BigScale = 1.2f,
        SmallScale = 1;

    [Component("Image")]
    public UIImage Image = null!;

    [GameObject("ImageQuestion")]
    public SceneObject ImageQuestion = null!;

    [Component("ImageMask/ImageCharacter")]
    public UIImage ImageCharacter = null!;

    [GameObject("ImageRedPoint")]
    public SceneObject ImageRedPoint = null!;

    private PhotoGoodsItemData _data;

    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public void OnBtnClick()
    {
        if (!IsLocked)
            GameEvents.Dispatch(EventIdDef.CharacterClick, _data.Index);
    }

    public void UpdateView()
    {
        var album = GetModule<PhotoAlbumModule>();
        float scale = _data.IsSelect ? BigScale : SmallScale;
        Transform.LocalScale = new(scale, scale, 1);
        (ImageQuestion.Active, ImageCharacter.Object.Active) = (_data.IsHasQuestion, !_data.IsHasQuestion);
        ImageCharacter.Sprite = LoadAsset<Sprite>(album.GetNpcIconPath(_data.GoodsId));
        ImageCharacter.Material = Image.Material = LoadAsset<Material>(
            album.HasState(_data.GoodsId, PhotoAlbumModule.State.Received)
                ? CharacterCollectionList.NormalMaterial
                : CharacterCollectionList.UnLockMaterial
        );
        ImageRedPoint.Active = !_data.IsSelect && album.JudgeGoodsListAvailable(_data.GoodsId);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (PhotoGoodsItemData)context!;
        UpdateView();
        return base.OnOpen(context);
    }
}
