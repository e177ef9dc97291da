using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>A speech bubble with a few lines beside a point; opened with a <see cref="TipContext"/>. A tap anywhere closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/TipPopup.prefab")]
public sealed class TipPopup : UIItem
{
    private const string TextureDir = "Assets/Bundles/UI/UIView/Popup/Textures/";
    private const float ScreenMargin = 12;

    /// <summary>Half the bubble's width, and room for the arrow.</summary>
    private const float ArrowOffset = 245;

    /// <summary>How far the bubble hangs below its point, as a part of its height.</summary>
    private const float Hang = .62f;

    [Component("PanelBG")]
    public UIImage Bg = null!;

    [Component("PanelBG")]
    public RectTransform RectBg = null!;

    [Component("PanelBG/Title")]
    public UIText Title = null!;

    [Component("PanelBG/Text")]
    public UIText Text = null!;

    [GameObject("PanelBG/Split")]
    public SceneObject Split = null!;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBtnCloseClick() => Recycle();

    public async Task InitContentByContext(TipContext ctx)
    {
        Show(Title, ctx.Title);
        Bg.Sprite = await LoadAssetAsync<Sprite>(TextureDir + (ctx.IsLeftArrow ? "HeroLabel10.png" : "HeroLabel9.png"));
        InitContent(ctx.Contents);
        InitPosition(ctx.IsLeftArrow ? ArrowOffset : -ArrowOffset, ctx.WorldPosition);
    }

    /// <summary>Lines and separators are copies of their templates, which stay hidden.</summary>
    public void InitContent(List<TextProperty>? contents)
    {
        foreach (var line in contents?.Where(line => !string.IsNullOrWhiteSpace(line.Text)) ?? [])
        {
            Show(Text.Object.Copy(RectBg).GetComponent<UIText>()!, line);
            if (line.IsAppendEmptyLine)
                Split.Copy(RectBg).Active = true;
        }
    }

    /// <summary>A long bubble moves up until all of it is on the screen.</summary>
    public void InitPosition(float offsetX, Vector3 worldPosition)
    {
        RectBg.Position = worldPosition;
        GameLoop.Current.Layout.LayOut(RectBg);
        var limit = Vector2.Max(
            (new Vector2(ScreenSize.Width, ScreenSize.Height) - RectBg.Size) / 2 - new Vector2(ScreenMargin),
            Vector2.Zero
        );
        RectBg.AnchoredPosition = Vector2.Clamp(RectBg.AnchoredPosition + new Vector2(offsetX, -Hang * RectBg.Size.Y), -limit, limit);
    }

    public void RegisterGuideElement() => GetModule<GuideModule>().RegisterElement(GuideId.HeroTipsRule, Transform);

    public void UnRegisterGuideElement() => GetModule<GuideModule>().UnRegisterElement(GuideId.HeroTipsRule);

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not TipContext tip)
        {
            Logger.Error(LogTagDef.View, "TipPopup OnOpen invalid context!");
            return false;
        }
        await InitContentByContext(tip);
        RegisterGuideElement();
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        UnRegisterGuideElement();
        return base.OnClose();
    }

    private static void Show(UIText text, TextProperty line)
    {
        text.Object.Active = !string.IsNullOrWhiteSpace(line.Text);
        (text.Value, text.Color, text.FontSize) = (line.Text ?? "", line.FontColor, line.FontSize);
    }
}
