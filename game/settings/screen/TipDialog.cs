/*
 * Shows one text and recycles itself after 1.8 seconds. Show looks the text up by its id and
 * passes it on as the context; OnOpen writes it and starts the timer. The two title methods add an
 * effect to a tip that is already open.
 */
using GameEngine;
using Ostrel.Core.Extensions;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>A short tip that closes by itself. Open it with its text as the named argument <c>context:</c>.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/TipDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class TipDialog : UIPanel
{
    private const float ShowSeconds = 1.8f;

    [Component("SafeArea/PanelBG/TextContent")]
    public UIText TextContent = null!;

    [Component("/")]
    public Animation Ani = null!;

    [GameObject("EFF_TouXianJiHuo")]
    public SceneObject EffTitleActivateObj = null!;

    public static Task Show(string textId, CancellationToken token) =>
        CreateTopView<TipDialog>(token, context: LocalizationUtils.GetLocalizedText(textId));

    public void PlayTitleWearAni() => EffTitleActivateObj.Active = true;

    public void PlayTitleActivateAni()
    {
        Ani.Reset();
        Ani.Play("TouXianJiHuo");
        EffTitleActivateObj.Active = true;
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // Both title methods switch the effect on and neither switches it off, so each opening
        // starts by hiding it.
        EffTitleActivateObj.Active = false;
        TextContent.Value = (string)context!;
        AttachTimer(ShowSeconds, Recycle);
        return base.OnOpen(context);
    }
}
