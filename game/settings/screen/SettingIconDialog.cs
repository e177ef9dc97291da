/*
 * Builds one icon per character album and keeps the choice locally until closing. OnOpen fills the
 * id list and preselects an entry; OnItemEnable then maps an item's index to its goods id.
 * BeforeClose, awaited by the base class ahead of the closing animation, passes the id on and
 * announces the change only if that succeeds.
 */
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Setting;

/// <summary>
/// Lists the head icons, each identified by its character's goods id. The choice is sent to the server when the dialog closes.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/SettingIconDialog.prefab")]
public sealed class SettingIconDialog : SettingSubDialog
{
    [SubView("SafeArea/PanelBG/ScrollIcon/Viewport/Content")]
    public UILayoutGroup<ButtonUserIcon> GroupIcon = null!;

    private readonly PhotoAlbumModule _photoAlbumModule = GetModule<PhotoAlbumModule>();
    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();
    private List<int> _npcGoodsIdList = [];

    /// <summary>0 while nothing is chosen.</summary>
    private int _selectedId;
    private ButtonUserIcon? _oldSelected;

    protected override Task<bool> OnOpen(object? context)
    {
        // Comes first, because the item count and OnItemEnable read the list it fills.
        InitNpcGoodsId();
        GroupIcon.SetItemEnabledAction(OnItemEnable);
        GroupIcon.ItemCount = _npcGoodsIdList.Count;
        GroupIcon.ForceRebuildItems(immediately: false);
        return base.OnOpen(context);
    }

    protected override async Task BeforeClose()
    {
        // A preselected id is passed on too, even if the player tapped nothing.
        if (_selectedId != 0 && await _playerModule.SetUserHead(_selectedId))
            GameEvents.Dispatch(EventIdDef.ChangeUserIcon);
    }

    private void InitNpcGoodsId()
    {
        // The last goods of an album stands for its character; an empty album gives 0.
        _npcGoodsIdList = _photoAlbumModule.GetNpcPhotoAlbumIds().ConvertAll(id => _photoAlbumModule.GetGoodsList(id).LastOrDefault());
        if (_npcGoodsIdList.Count == 0)
            Logger.Error(LogTagDef.UI, "SelectedIconDialog InitNpcGoodsId get npcIds fail!");
        int head = _playerModule.GetUserHeadId();
        // With ids 101, 205 and 309, head 0 and 101 locked but 205 unlocked, the result is 205. If
        // none is unlocked, Find gives 0.
        _selectedId = head > 0 && _npcGoodsIdList.Contains(head) ? head : _npcGoodsIdList.Find(_photoAlbumModule.IsCharacterUnlocked);
    }

    private async Task OnItemEnable(ButtonUserIcon item, int index)
    {
        int goodsId = _npcGoodsIdList[index];
        await item.Open(index);
        bool isSelected = goodsId == _selectedId;
        // The current choice is shown unlocked whatever the album says.
        item.SetLockedState(!isSelected && !_photoAlbumModule.IsCharacterUnlocked(goodsId));
        item.SetClickListener(OnButtonUserIconClick);
        item.ChangeSelected(isSelected);
        if (isSelected)
            _oldSelected = item;
        await item.RefreshIcon(_playerModule.GetNpcIconPath(goodsId));
    }

    private void OnButtonUserIconClick(ButtonUserIcon item, int index)
    {
        if (_oldSelected != null && _oldSelected != item)
            _oldSelected.ChangeSelected(false);
        (_selectedId, _oldSelected) = (_npcGoodsIdList[index], item);
    }
}
