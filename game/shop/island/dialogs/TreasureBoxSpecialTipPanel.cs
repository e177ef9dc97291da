using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Shows what a box or bag may hold, with a section for each tab of the album.</summary>
[Asset("Assets/Bundles/UI/UICommon/Shop/Prefabs/TreasureBoxSpecialTipPanel.prefab")]
public sealed class TreasureBoxSpecialTipPanel : SubWindow
{
    private static readonly Vector3 _offsetPos = new(0, .3f, 0);

    [Component("PanelBG/Title")]
    public UIText Title = null!;

    [GameObject("Tip")]
    public SceneObject Tip = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ItemsContent> ItemsContentLayout = null!;

    public void InitInfo(int boxId) => InitInfo(GoodsUtils.GetGoodsName(boxId), boxId);

    public void InitInfo(string name, int boxId)
    {
        Title.Value = name;
        Tip.Active = false;
        var sections = BoxContents.Of(boxId).ToList();
        ItemsContentLayout.SetItemEnabledAction(
            async (section, index) =>
            {
                await section.Open(sections[index].Key);
                section.SetGoodsIds(sections[index].Value);
            }
        );
        ItemsContentLayout.ItemCount = sections.Count;
        ItemsContentLayout.ForceRebuildItems(immediately: false);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();

    public override async Task HideSelf()
    {
        if (IsLeaving || !IsVisible())
            return;
        await base.HideSelf();
        GameEvents.Dispatch(EventIdDef.CloseSpecialTipPanel);
    }

    [Event(EventIdDef.ShowSpecialTipPanelTip)]
    public void SetInfoWindow(IEvent e)
    {
        if (!e.TryGetContext<Vector3>(out var position))
            return;
        Tip.Transform.Position = position + _offsetPos;
        Tip.Active = !Tip.Active;
    }

    [Event(EventIdDef.CloseSpecialTipPanelTip)]
    public void CloseInfoWindow(IEvent e) => Tip.Active = false;

    /// <summary>Hides the tip on any scroll, because its section moves away from it.</summary>
    [ComponentEvent("PanelBG/ScrollRect", ViewEventType.ScrollValueChange)]
    public void OnScroll(Vector2 position) => Tip.Active = false;
}
