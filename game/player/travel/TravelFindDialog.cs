/*
 * Shows a dialog without state of its own: a click on its close button, its find button or its
 * image recycles it.
 */
namespace Hotfix.Game.UI.Travel;

/// <summary>Describes Paradise Bay, which nobody has found yet.</summary>
[Asset("Assets/Bundles/UI/UIView/Travel/Prefabs/TravelFindDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class TravelFindDialog : UIPanel
{
    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/ButtonFind", ViewEventType.ButtonClick)]
    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public void OnCloseClick() => Recycle();
}
