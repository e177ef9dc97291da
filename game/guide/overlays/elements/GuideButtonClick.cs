using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>Only the copy of a button can be pressed, and it presses the real one.</summary>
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
