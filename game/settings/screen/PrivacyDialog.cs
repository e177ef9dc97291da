/*
 * Copies title and content from the context into its two text fields without looking up any text
 * id, so the caller must pass texts that are already localized; closing is left to the base class.
 */
using Hotfix.Game.UI.Common.Dialogs;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>A title and a long text. Open it with a <see cref="DialogContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/PrivacyDialog.prefab")]
public sealed class PrivacyDialog : SettingSubDialog
{
    [Component("SafeArea/PanelBG/TextTitle")]
    public UIText TextTitle = null!;

    [Component("SafeArea/PanelBG/ScrollContent/Viewport/Content/Text")]
    public UIText TextContent = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        var texts = (DialogContext)context!;
        (TextTitle.Value, TextContent.Value) = (texts.Title, texts.Content);
        return base.OnOpen(context);
    }
}
