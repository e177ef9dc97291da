using GameEngine;

namespace Hotfix.Game.UI.Tasks;

/// <summary>A finished main task on a strip at the top of the screen, which closes by itself and takes no taps.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedNote.prefab")]
[UIView(UILevel.Notification)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class TaskCompletedNote : FinishedTaskPanel
{
    private const float ShowSeconds = 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        AttachTimer(ShowSeconds, () => ClosePanel().Forget());
        return true;
    }
}
