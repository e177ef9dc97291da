using GameEngine;

namespace Hotfix.Game.UI.Guide;

/// <summary>The overlay of a click-any step. The highlighted copy is inert; a tap anywhere continues the lesson.</summary>
[Asset(PrefabDir + "GuideClickAnyPanel.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideClickAnyPanel : GuideElementPanel
{
    private Action? _action;

    public void SetCallBack(Action action) => _action = action;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnClick() => _action?.Invoke();

    protected override void OnCloneShown(SceneObject clone, SceneObject element)
    {
        AnimationUtils.ResetToEnd(clone.Transform);
        var controls = new List<Control>();
        clone.GetComponentsInChildren(controls);
        controls.ForEach(control => control.Enabled = false);
    }
}
