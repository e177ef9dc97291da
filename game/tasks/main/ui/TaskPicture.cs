using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>What all cards and dialogs of a main task show alike.</summary>
internal static class TaskPicture
{
    public static void ShowTask(this UIImage image, TaskConf_task_Record row, Func<string, Sprite?> load)
    {
        HotfixApp.GetModule<MainTaskModule>().SetMainTaskPhotoOffsetAndScale((RectTransform)image.Transform, row.Id);
        image.Sprite = load(row.Icon);
    }
}
