using GameEngine;
using Ostrel.Core.Localize;

namespace Ostrel.UI;

/// <summary>The services that the application provides to the widgets.</summary>
public static class UICustomSetting
{
    /// <summary>Supplies the texts of <see cref="UIText"/>. A change of language updates all of them, hidden and pooled ones too.</summary>
    public static ILocalization? Localization
    {
        get;
        set
        {
            field?.OnLocalize -= ShowLanguage;
            field = value;
            field?.OnLocalize += ShowLanguage;
        }
    }

    /// <summary>For widgets that are given the path of a picture. Views load theirs through their own assets.</summary>
    public static IUISpriteLoader? SpriteLoader { get; set; }

    private static void ShowLanguage(string language)
    {
        var texts = new List<UIText>();
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var root in scene.Roots)
            root.GetComponentsInChildren(texts);
        foreach (var text in texts)
            text.ApplyLocalization();
    }
}
