using GameEngine;

namespace Hotfix.Game.UI.Guide;

/// <summary>The copy is only for looking at; a tap anywhere, also on the copy, goes on.</summary>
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
