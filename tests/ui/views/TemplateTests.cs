using System.Reflection;
using GameEngine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Module;
using Hotfix.Engine.Views;

namespace Tests.UI.Views;

public sealed class TemplateTests
{
    [Fact]
    public void Every_template_has_what_its_view_binds()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        var gaps = new List<string>();
        foreach (var view in typeof(View).Assembly.GetTypes())
            if (
                view is { IsAbstract: false, ContainsGenericParameters: false }
                && view.IsSubclassOf(typeof(View))
                && view.GetCustomAttribute<AssetAttribute>() is { } asset
            )
                gaps.AddRange(FindGaps(view, asset.GetPath()));
        Assert.True(gaps.Count == 0, string.Join('\n', gaps));
    }

    [Fact]
    public void Every_attribute_of_a_template_is_read()
    {
        using var game = new WholeGame(new() { PressesPlay = false }); // registers the components of all assemblies
        var pack = ContentPack.Open(BuiltContent.Folder);
        var unread = pack.Files.Where(path => path.EndsWith(".prefab")).SelectMany(path => FindUnread(pack.Template(path)!)).ToList();
        Assert.True(unread.Count == 0, string.Join('\n', unread));
    }

    [Fact]
    public void No_marked_member_of_a_view_or_module_is_skipped()
    {
        var skipped = typeof(View)
            .Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false })
            .Where(type => type.IsSubclassOf(typeof(View)) || type.IsSubclassOf(typeof(ModuleBase)))
            .SelectMany(FindSkippedMembers)
            .ToList();
        Assert.True(skipped.Count == 0, string.Join('\n', skipped));
    }

    private static IEnumerable<string> FindUnread(TemplateNode node)
    {
        // The main component of an object shares its element with the object's own attributes, its picture and its place in a layout.
        string[] ofObject = ["name", "anchor", "pos", "size", "margin", "pivot", "scale", "rotate", "alpha", "active"];
        var read =
            node.Name == null
                ? FieldsOf(node.Tag)
                : [.. ofObject, .. FieldsOf(node.Tag), .. FieldsOf("UIImage"), .. FieldsOf("LayoutItem")];
        foreach (var attribute in node.Attributes)
            if (!read.Contains(attribute.Key) && !read.Contains("*"))
                yield return $"{node.Place}: nothing reads {attribute.Key}=\"{attribute.Value}\" of {node.Tag}";
        foreach (string unread in node.Components.Concat(node.Children).SelectMany(FindUnread))
            yield return unread;
    }

    private static HashSet<string> FieldsOf(string tag)
    {
        var names = new HashSet<string>();
        for (var type = ComponentRegistry.Find(tag); type != null; type = type.BaseType)
            foreach (
                var field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                if (field.GetCustomAttribute<FieldAttribute>() is { } mark)
                    names.Add(mark.Name ?? field.Name.TrimStart('_'));
        return names;
    }

    private static IEnumerable<string> FindSkippedMembers(Type type)
    {
        const BindingFlags declared =
            BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        int depth = type.IsSubclassOf(typeof(View)) ? TemplateCheck.BindingDepthOf(type) : 1;
        var bound = type.GetFieldsEx(depth).Concat<MemberInfo>(type.GetMethodsEx(depth)).Where(IsMarked).Select(member => member.Name);
        for (var level = type; level != null; level = level.BaseType)
            foreach (var member in level.GetMembers(declared).Where(IsMarked).Where(member => !bound.Contains(member.Name)))
                yield return $"{type.Name}: {level.Name}.{member.Name} is marked, but not public or deeper than the binding depth {depth}";

        static bool IsMarked(MemberInfo member) =>
            member.GetCustomAttributes(inherit: false).Any(mark => mark is BindingAttribute or EventAttribute or VoteAttribute);
    }

    private static IEnumerable<string> FindGaps(Type view, string path)
    {
        if (!GameLoop.Current.Assets.Contains(path))
            return [$"{view.Name}: there is no template {path}"];
        var template = GameLoop.Current.Assets.Load<Prefab>(path).Get<Prefab>()!.Create();
        var gaps = TemplateCheck.FindGaps(view, template);
        template.Destroy();
        return gaps;
    }
}
