using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Makes a tap on a sign a tap on the item that it stands over. The pictures of the sign have to take touches.</summary>
public sealed class ItemTap : Component, IPointerClick
{
    public ulong EntityId { get; set; }

    public void OnPointerClick(PointerEvent e) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GoodsClick, EntityId);
}
