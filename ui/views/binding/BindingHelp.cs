/*
 * Turns the paths of a binding attribute into objects below a view. The Get methods leave a
 * missing object as null, while the Require methods throw a BindingException that names the view,
 * the member and the path.
 */
using System.Reflection;
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Finds the objects that a binding attribute names.</summary>
public static class BindingHelp
{
    public static Transform? GetTransform(View view, BindingAttribute attribute) =>
        view.TransformFind(attribute.GetPath(), attribute.GetIsAbsolutePath());

    /// <summary>One entry for each number of the range; null where the object is missing.</summary>
    public static List<Transform?> GetTransforms(View view, BindingAttribute attribute) =>
        [.. attribute.GetPaths().Select(path => view.TransformFind(path, attribute.GetIsAbsolutePath()))];

    internal static Transform RequireTransform(View view, MemberInfo member, BindingAttribute attribute) =>
        GetTransform(view, attribute) ?? throw Missing(view, member, attribute.GetPath());

    /// <summary>
    /// Both sequences follow GetPaths, so each result meets its own path. For
    /// "Rewards/Reward${range}" from 1 to 3 without a second object, the exception names
    /// Rewards/Reward2.
    /// </summary>
    internal static List<Transform> RequireTransforms(View view, MemberInfo member, BindingAttribute attribute) =>
        [.. GetTransforms(view, attribute).Zip(attribute.GetPaths(), (found, path) => found ?? throw Missing(view, member, path))];

    private static BindingException Missing(View view, MemberInfo member, string path) =>
        new($"{view.GetType()}.{member.Name}: there is no object \"{path}\"");
}
