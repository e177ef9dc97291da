using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Raises FogClick with the area id when the fog over an area or over land for sale is tapped.</summary>
public sealed class FogBehaviour : Component, IPointerClick
{
    [Field]
    private int _areaId;

    public int AreaId
    {
        get => _areaId;
        set => _areaId = value;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount <= 1)
            GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.FogClick, _areaId);
    }
}
