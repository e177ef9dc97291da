using Game.Constant;
using GameEngine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;

namespace Tests;

/// <summary>
/// Queries what is on the screen. A path is an object's name, preceded by as many ancestor names as needed, in order:
/// "MailPanel/ButtonClose". The root of a window or popup has the name of its template.
/// </summary>
public sealed partial class WholeGame
{
    /// <summary>Permanent panels and flying effects, which do not count as windows.</summary>
    public static readonly string[] NotWindows =
    [
        "LoadingPanel",
        "WaitingPanel",
        "NotificationPanel",
        "NotificationGoodsTipPanel",
        "RawFlyItem",
        "RawFlyItemMulti",
        "RawMaterialFlyItem",
        "TaskCompletedNote",
    ];

    private readonly List<UIPanel> _panels = [];

    /// <summary>The class names of the open windows and dialogs, oldest first.</summary>
    public List<string> Windows => [.. OpenPanels.Select(panel => panel.GetType().Name)];

    private IEnumerable<UIPanel> OpenPanels =>
        _panels.Where(panel =>
            panel != null && panel is not UILayer && !NotWindows.Contains(panel.GetType().Name) && panel.Object.ActiveInHierarchy
        );

    public T? Window<T>()
        where T : UIPanel => OpenPanels.OfType<T>().LastOrDefault();

    public bool IsOpen<T>()
        where T : UIPanel => Window<T>() != null;

    public bool IsShown(string path) => Find(path) != null;

    /// <summary>The first shown object of this path, or null.</summary>
    public SceneObject? Find(string path) => FindAll(path).FirstOrDefault();

    /// <summary>All shown objects of this path, such as the rows of a list, in hierarchy order.</summary>
    public List<SceneObject> FindAll(string path)
    {
        string[] names = path.Split('/');
        var found = new List<SceneObject>();
        foreach (var scene in Loop.Scenes.All)
        foreach (var root in scene.Roots)
            Search(root.Transform, 0);
        return found;

        void Search(Transform at, int matched)
        {
            if (!at.Object.ActiveInHierarchy)
                return;
            if (at.Object.Name == names[matched])
            {
                if (matched < names.Length - 1)
                    matched++;
                else
                    found.Add(at.Object);
            }
            for (int i = 0; i < at.ChildCount; i++)
                Search(at.GetChild(i), matched);
        }
    }

    /// <summary>The first text on or below a shown object.</summary>
    public string TextOf(string path) => TextsOf(path).FirstOrDefault() ?? "";

    /// <summary>Waits for the object and returns all shown texts on it and its descendants.</summary>
    public List<string> TextsOf(string path)
    {
        Until(() => IsShown(path), 2, $"{path} to be shown");
        return TextsOf(Find(path)!);
    }

    public List<string> TextsOf(SceneObject shown)
    {
        var texts = new List<Text>();
        shown.GetComponentsInChildren(texts, includeInactive: false);
        return [.. texts.Where(text => text.Enabled && text.Value.Length > 0).Select(text => text.Value)];
    }

    /// <summary>Whether any shown text, anywhere, contains this.</summary>
    public bool Reads(string text) =>
        Loop.Scenes.All.SelectMany(scene => scene.Roots).SelectMany(TextsOf).Any(shown => shown.Contains(text, StringComparison.Ordinal));

    /// <summary>Writes the screen to artifacts/pictures/NAME.png, or to a full path, and returns the file's path.</summary>
    public string SavePicture(string name)
    {
        string file = Path.GetFullPath(Path.Combine(BuiltContent.Folder, "../pictures", Path.ChangeExtension(name, null) + ".png"));
        var graphics = (SoftwareGraphics)World.Graphics;
        graphics.NeedsPixels = true;
        Loop.Assets.FinishPictures();
        graphics.NeedsPixels = false;
        graphics.SavePng(file);
        return file;
    }

    private void WatchWindows()
    {
        _panels.Clear();
        GameEvents.Dispatcher.AddEventListener(
            e =>
            {
                _panels.RemoveAll(panel => panel == null);
                if (e.GetContext() is UIPanel opened) // false under the script host, whose UIPanel is another type
                    _panels.Add(opened);
            },
            (int)EventIdDef.UICreatePanel
        );
    }
}
