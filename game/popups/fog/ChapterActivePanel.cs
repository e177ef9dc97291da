using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Announces an area that begins a chapter. Open it with the area, whose name holds two text ids: "chapter|area".</summary>
[Asset("Assets/Bundles/UI/UIView/AreaActive/Prefabs/AreaActivePanel_Chapter.prefab")]
[UIView(UILevel.Window)]
public sealed class ChapterActivePanel : AreaActivePanel
{
    [Component("SafeArea/TextChapte")]
    public UIText TextChapter = null!;

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        var area = (Area)context!;
        if (area.AudioId != 0)
            PlaySoundById(area.AudioId);
        string[] names = area.AreaName.Split('|');
        TextChapter.Value = LocalizationUtils.GetLocalizedText(names[0]);
        return base.OnOpen(LocalizationUtils.GetLocalizedText(names[1]));
    }
}
