using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Sits on an item's content. The appear and disappear clips call these methods by name when they end.</summary>
public sealed class GoodsEventHandler : Component
{
    public ulong EntityId { get; set; }

    public void AfterAppear() => GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GoodsAfterAppear, EntityId);

    public void AfterDisappear() => GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GoodsDisappear, EntityId);
}
