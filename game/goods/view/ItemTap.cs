using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Forwards a tap on a popup to the item below it. The popup's images must take touches.</summary>
public sealed class ItemTap : Component, IPointerClick
{
    public ulong EntityId { get; set; }

    public void OnPointerClick(PointerEvent e) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GoodsClick, EntityId);
}
