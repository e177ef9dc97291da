using GameEngine;

namespace ContentBuild.Templates;

/// <summary>Checks that the motions, clips, texts and children which a template refers to exist.</summary>
internal sealed class TemplateChecks(TemplateNode motions, TemplateNode figures, Func<string, bool> hasText, Diagnostics diagnostics)
{
    private static readonly HashSet<string> _noClips = ["default", "auto", "body", "pivot", "enabled"];

    private readonly HashSet<string?> _motions = [.. motions.Children.Select(motion => motion.Name)];
    private readonly HashSet<string?> _clips = [.. figures.Children.Select(clip => clip.Name)];

    public void Check(TemplateNode template) => Check(template, template.File);

    /// <summary>Parts that come from another file are checked with that file.</summary>
    private void Check(TemplateNode node, string file)
    {
        if (node.File == file)
        {
            if (node["id"] is { } id && !hasText(id))
                Report(node, $"there is no text {id}");
            foreach (string clip in Words(node["clips"]).Where(clip => !_clips.Contains(clip)))
                Report(node, $"figures.xml has no clip {clip}");
            if (node["selectedState"] is { } state)
                RequireChild(node, state, node);
        }
        foreach (var component in node.Components.Where(component => component.File == file))
            CheckComponent(component, node);
        foreach (var child in node.Children)
            Check(child, file);
    }

    private void CheckComponent(TemplateNode component, TemplateNode owner)
    {
        if (component["item"] is { } item)
            RequireChild(component, item, owner);
        if (component.Tag is not ("Animation" or "AnimationList" or "Animator"))
            return;
        foreach (var clip in component.Attributes.Where(clip => !_noClips.Contains(clip.Key) && !_motions.Contains(clip.Value)))
            Report(component, $"motions.xml has no motion {clip.Value}");
        if (component["default"] is { } first && component[first] == null)
            Report(component, $"the default clip {first} is none of those listed here");
        if (component["body"] is { } body)
            RequireChild(component, body, owner);
    }

    private void RequireChild(TemplateNode place, string path, TemplateNode owner)
    {
        var child = owner;
        foreach (string name in path.Split('/'))
            child = child?.Children.FirstOrDefault(other => other.Name == name);
        if (child == null)
            Report(place, $"{owner.Name} has no child {path}");
    }

    private static string[] Words(string? text) => text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];

    private void Report(TemplateNode place, string text) => diagnostics.Error(place.File, place.Line, 1, text);
}
