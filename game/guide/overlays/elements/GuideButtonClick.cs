using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>
/// The overlay of a button step. Only the highlighted copy of the button takes taps, and it forwards them to the real one.
/// </summary>
[Asset(PrefabDir + "GuideButtonClick.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideButtonClick : GuideElementPanel
{
    protected override void OnCloneShown(SceneObject clone, SceneObject element)
    {
        clone.AddComponent<EventPropagation>().Target = element;
        clone.GetComponent<LongPress>()?.Enabled = false;
        clone.GetComponent<CanvasGroup>()?.Alpha = 1;
    }
}
