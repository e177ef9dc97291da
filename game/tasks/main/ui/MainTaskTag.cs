using GameEngine;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The plus that flashes on a task's card when the task makes progress.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/MainTask/Prefabs/MainTaskTag.prefab")]
public sealed class MainTaskTag : UIItem
{
    private const float ShownSeconds = 2;

    private GameTimer? _hideTimer;

    /// <summary>With true the tag hides itself after two seconds.</summary>
    public void PlaySelf(bool isPlaying)
    {
        if (!isPlaying)
            return;
        _hideTimer?.Cancel();
        _hideTimer = AttachTimer(ShownSeconds, () => SetActive(false));
    }
}
