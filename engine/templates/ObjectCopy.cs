/*
 * Copies a tree in separate passes, because a field may refer to any object in it. Build creates
 * the copies and notes each one in its original's CopyInProgress; CopyFieldValues then copies the
 * fields through ComponentType, whose copier calls Remap, RemapArray and CopyList to follow those
 * links. ClearCopyLinks removes them, and only then do the copies hear OnFieldsSet and awake. As
 * the links are stored on the originals, one original cannot take part in two copies at the same
 * time.
 */
namespace GameEngine;

/// <summary>
/// Copies a template's prototype or a live subtree: names, flags, transforms and marked fields. Run-time state such as listeners, timers
/// and tweens is not copied.
/// </summary>
internal static class ObjectCopy
{
    /// <summary>Creates the copy under the parent or, without one, at the root of the active scene.</summary>
    public static SceneObject Make(SceneObject original, Transform? parent)
    {
        var copy = Build(original);
        CopyFieldValues(original);
        ClearCopyLinks(original);
        if (parent != null)
        {
            // The parent and scene are set before OnFieldsSet and AwakeTree run, so both already
            // see the copy in its place. Without a parent, the copy joins the active scene only
            // after it has awoken.
            parent.Adopt(copy.Transform);
            Scene.SetScene(copy, parent.Object.Scene);
            parent.ChildrenChanged();
        }
        // The whole tree hears OnFieldsSet before any of its objects awakes.
        FieldsSet(copy);
        copy.AwakeTree();
        if (parent == null)
            GameLoop.Current.Scenes.Active.Add(copy);
        else
            copy.RefreshActive();
        return copy;
    }

    /// <summary>Copies the original's children into a scene as its roots.</summary>
    public static void MakeRoots(SceneObject original, Scene scene)
    {
        // The original itself is copied too, but merely as a temporary holder for the children.
        var copy = Build(original);
        CopyFieldValues(original);
        ClearCopyLinks(original);
        FieldsSet(copy);
        var roots = new List<SceneObject>();
        // Detaching shortens the child list, so taking index 0 each time visits all children in
        // order.
        while (copy.Transform.ChildCount > 0)
        {
            roots.Add(copy.Transform.GetChild(0).Object);
            roots[^1].Transform.Detach();
        }
        // Two loops, so that all roots have awoken before the first enters the scene.
        foreach (var root in roots)
            root.AwakeTree();
        foreach (var root in roots)
            scene.Add(root);
    }

    private static SceneObject Build(SceneObject original)
    {
        var copy = new SceneObject(original.Name, original.Transform is RectTransform ? new RectTransform() : new Transform())
        {
            Layer = original.Layer,
            Tag = original.Tag,
        };
        copy.SetActiveFlag(original.Active);
        original.CopyInProgress = copy;
        original.Transform.CopyInProgress = copy.Transform;
        // Starts at 1 because component 0 is the transform, which the constructor above has
        // already made and whose link is set separately.
        for (int i = 1; i < original.Components.Count; i++)
        {
            var component = ComponentType.Of(original.Components[i].GetType()).Create();
            original.Components[i].CopyInProgress = component;
            copy.Attach(component);
        }
        for (int i = 0; i < original.Transform.ChildCount; i++)
            copy.Transform.Adopt(Build(original.Transform.GetChild(i).Object).Transform);
        return copy;
    }

    /// <summary>
    /// Needs the links of the entire tree, so it must not run until the outermost Build has
    /// returned. It includes the transforms.
    /// </summary>
    private static void CopyFieldValues(SceneObject original)
    {
        foreach (var component in original.Components)
            ComponentType.Of(component.GetType()).CopyFields(component, (Component)component.CopyInProgress!);
        for (int i = 0; i < original.Transform.ChildCount; i++)
            CopyFieldValues(original.Transform.GetChild(i).Object);
    }

    /// <summary>
    /// A link left behind would make a later copy that refers to this object point into the earlier
    /// copy.
    /// </summary>
    private static void ClearCopyLinks(SceneObject original)
    {
        original.CopyInProgress = null;
        foreach (var component in original.Components)
            component.CopyInProgress = null;
        for (int i = 0; i < original.Transform.ChildCount; i++)
            ClearCopyLinks(original.Transform.GetChild(i).Object);
    }

    private static void FieldsSet(SceneObject copy)
    {
        foreach (var component in copy.Components)
            component.OnFieldsSet();
        for (int i = 0; i < copy.Transform.ChildCount; i++)
            FieldsSet(copy.Transform.GetChild(i).Object);
    }

    /// <summary>
    /// A reference inside the copied tree becomes its counterpart. One to an outside object, such
    /// as a shared sprite, has no link and stays as it is.
    /// </summary>
    public static T? Remap<T>(T? reference)
        where T : EngineObject => reference?.CopyInProgress as T ?? reference;

    public static T?[]? RemapArray<T>(T?[]? references)
        where T : EngineObject => references is null ? null : Array.ConvertAll(references, Remap);

    /// <summary>
    /// Makes a new list even for plain items like numbers. T is unconstrained, so each item is
    /// tested at run time.
    /// </summary>
    public static List<T>? CopyList<T>(List<T>? list) =>
        list?.ConvertAll(static item => item is EngineObject reference && Remap(reference) is T copied ? copied : item);
}
