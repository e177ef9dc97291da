using System.Reflection;
using GameEngine;
using Hotfix.Engine.Views;

namespace Tests.UI.Views;

public sealed class TemplateTests
{
    [Fact]
    public void Every_template_has_what_its_view_binds()
    {
        using var screen = new GameScreen();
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
