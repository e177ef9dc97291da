using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// A popup whose root is a <see cref="Backdrop"/> over the whole board, so that it notices taps beside its panel. Only the panel, the child
/// "PanelBG", is positioned.
/// </summary>
public abstract class PanelPopup : ItemPopup
{
    /// <summary>The backdrop's size in canvas units, larger than any island.</summary>
    private const float Reach = 20_000;

    protected override SceneObject Body => Panel.Object;

    /// <summary>The width of what stands to the right of the panel.</summary>
    protected virtual float WidthBeside => 0;

    private RectTransform Panel => (RectTransform)TransformFind("PanelBG")!;

    public override void SetPanelPosition(Vector3 wp, Vector2 offset)
    {
        if (Transform == null)
            return;
        var place = Transform.ToLocal(wp);
        Panel.LocalPosition = new(place.X + offset.X, place.Y + offset.Y, 0);
        SendCheckUIInScreenEvent(Panel, WidthBeside);
        CloseOthers();
    }

    protected override void OnActivate() => ((RectTransform)Transform).SizeDelta = new(Reach);

    /// <summary>Closes the other panel popups, because overlapping backdrops would take each other's taps.</summary>
    private void CloseOthers()
    {
        var covers = new List<Backdrop>();
        Transform.Parent?.Object.GetComponentsInChildren(covers, includeInactive: false);
        foreach (var cover in covers.Where(cover => cover != null && cover.Object != Object))
            cover.Close();
    }
}
