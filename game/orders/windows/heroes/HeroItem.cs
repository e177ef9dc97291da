/*
 * Shows one islander of the list and reports taps on it. The cell keeps just its index and asks
 * HeroModule for the id and the unlocked state when they are needed. HeroPanel opens it, sets the
 * click callback and marks the selection; after a level-up it refreshes the selected cell, which
 * redraws the level.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Setting;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>One islander in the list, covered by fog until unlocked. Open it with its index in the list.</summary>
public sealed class HeroItem : UIItem
{
    [GameObject("Locked")]
    public SceneObject Locked = null!;

    [Component("/")]
    public UIButton Button = null!;

    [Component("Mask/Icon")]
    public UIImage Icon = null!;

    [Component("ImageLevel/Value")]
    public UIText Level = null!;

    private readonly HeroModule _heroModule = GetModule<HeroModule>();
    private int _index;
    private Func<HeroItem, int, Task>? _clickFunc;

    private int NpcId => _heroModule.GetNpcId(_index);
    private bool IsUnlocked => _heroModule.IsNpcUnlocked(NpcId);

    public void SetClickAction(Func<HeroItem, int, Task> callback) => _clickFunc = callback;

    public void ChangeSelected(bool isSelected) => Button.Selected = isSelected;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public async Task OnHeroClick()
    {
        // A locked islander can't be selected: the tap opens a hint instead. A tap on the selected
        // one does nothing, which keeps HeroPanel from replaying its animations.
        if (!IsUnlocked)
            await CreateTopView<TipDialog>(
                GetDestroyCancellationToken(),
                context: LocalizationUtils.GetLocalizedText("ID_HANDBOOK_CHARACTER_INTRODUCE")
            );
        else if (!Button.Selected && _clickFunc != null)
            await _clickFunc(this, _index);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not int index)
        {
            Logger.Error(LogTagDef.View, "HeroItem OnOpen invalid context!");
            return false;
        }
        // Must come first, since NpcId and IsUnlocked below are worked out from _index.
        _index = index;
        (Locked.Active, Icon.Object.Active) = (!IsUnlocked, IsUnlocked);
        Icon.Sprite = LoadAsset<Sprite>(NpcUtils.GetNpcIconPath(NpcId));
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        // Stays empty while the islander is locked.
        Level.Value = IsUnlocked ? $"LV <size=24>{_heroModule.GetHeroProperty(NpcId, NpcPropertyType.Level)}</size>" : "";
        return base.OnRefresh(context);
    }
}
