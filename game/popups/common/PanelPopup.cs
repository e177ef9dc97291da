using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>A popup that covers the whole board, so that a tap beside its panel reaches it, too. Only the panel, its child "PanelBG", is placed.</summary>
public abstract class PanelPopup : ItemPopup
{
    /// <summary>Further than any island reaches, in units of the canvas.</summary>
    private const float Reach = 20_000;

    protected override SceneObject Body => Panel.Object;

    private RectTransform Panel => (RectTransform)TransformFind("PanelBG")!;

    public override void SetPanelPosition(Vector3 wp, Vector2 offset)
    {
        if (Transform == null)
            return;
        var place = Transform.ToLocal(wp);
        Panel.LocalPosition = new(place.X + offset.X, place.Y + offset.Y, 0);
        SendCheckUIInScreenEvent(Panel);
        CloseOthers();
    }

    protected override void OnActivate() => ((RectTransform)Transform).SizeDelta = new(Reach);

    /// <summary>Two covers over each other would take each other's taps.</summary>
    private void CloseOthers()
    {
        var covers = new List<Backdrop>();
        Transform.Parent?.Object.GetComponentsInChildren(covers, includeInactive: false);
        foreach (var cover in covers.Where(cover => cover != null && cover.Object != Object))
            cover.Close();
    }
}
