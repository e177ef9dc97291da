using GameEngine;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The tick on the card of a task that has just counted something.</summary>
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
