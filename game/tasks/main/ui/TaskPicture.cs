using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>Shows a main task's picture, with the offset and scale from its row, on cards and in dialogs.</summary>
internal static class TaskPicture
{
    public static void ShowTask(this UIImage image, TaskConf_task_Record row, Func<string, Sprite?> load)
    {
        HotfixApp.GetModule<MainTaskModule>().SetMainTaskPhotoOffsetAndScale((RectTransform)image.Transform, row.Id);
        image.Sprite = load(row.Icon);
    }
}
