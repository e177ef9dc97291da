using GameEngine;
using Hotfix.Game.Guide;
using Hotfix.Game.UI.Popup;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.UI.Guide;

/// <summary>An overlay of a lesson's step. Open it with a <see cref="GuideParameterContext"/>.</summary>
public abstract class GuidePanel : UIPanel
{
    protected const string PrefabDir = "Assets/Bundles/UI/UIView/Guide/Prefabs/";
    private GuideTalkPanel? _guideTalkPanel;
    private GuideNotificationGoodsTipsItem? _guideNotificationGoodsTips;

    public int GuideGroupId => ParameterContext?.GuideGroupId ?? 0;
    public int GuideGroupStepId => ParameterContext?.GuideStepId ?? 0;

    protected GuideParameterContext ParameterContext { get; private set; } = null!;
    protected GuideConf_GuideStep_Record GuideStepRecord { get; private set; } = null!;

    /// <summary>Opens the talk overlay of the given kind.</summary>
    public static async Task<GuidePanel?> OpenTalkPanel(GuideTalkType talkType, GuideParameterContext context, CancellationToken token) =>
        talkType switch
        {
            GuideTalkType.Normal => await CreateTopView<GuideNormalTalkPanel>(token, context),
            GuideTalkType.Awake => await CreateTopView<GuideAwakeTalkPanel>(token, context),
            GuideTalkType.MergeTips => await CreateTopView<GuideMergeTalkPanel>(token, context),
            GuideTalkType.HeroLevelUpTips => await CreateTopView<GuideHeroLevelUpTips>(token, context),
            _ => throw new ArgumentOutOfRangeException(nameof(talkType)),
        };

    /// <summary>Dismisses the overlay; a step that waits for it goes on.</summary>
    public void OnGuideContinueClick() => Recycle();

    public override string ToString() => $"GuideGroupId:{GuideGroupId},GuideStepId:{GuideGroupStepId}";

    protected override async Task<bool> OnOpen(object? context) => await base.OnOpen(context) && SetData(context) && await Refresh();

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await UpdateView();
        return true;
    }

    protected override bool OnClose()
    {
        _guideTalkPanel?.Recycle();
        _guideNotificationGoodsTips?.Recycle();
        if (GetViewState() == ViewState.Opened)
            Object.FadeAway(Transform.Parent, endScale: 1);
        return base.OnClose();
    }

    /// <summary>Binds the members of an overlay's base class as well as its own.</summary>
    protected override int GetBindingDepth() => 2;

    protected abstract Task UpdateView();

    /// <summary>Opens the speech bubble and the goods notification, if the step's row asks for them.</summary>
    protected async Task OpenAuxiliaryView()
    {
        await OpenTalkView();
        await OpenNotificationTips();
    }

    protected Sprite? LoadPicture(string fileName) => LoadAsset<Sprite>(GuideDef.GuideUIPath + fileName);

    /// <summary>Sets the opacity of the dimming mask on the overlay's root from the step's row.</summary>
    protected void SetMaskAlpha()
    {
        if (Object.GetComponent<Image>() is { } mask)
            mask.Color = mask.Color.WithAlpha(GuideStepRecord.Alpha / 255f);
    }

    private bool SetData(object? context)
    {
        if (context is not GuideParameterContext step || GuideUtils.GetGuideStep(step.GuideGroupId, step.GuideStepId) is not { } row)
            return false;
        (ParameterContext, GuideStepRecord) = (step, row);
        return true;
    }

    private async Task OpenTalkView()
    {
        if (GuideStepRecord.TalkType == (int)GuideTalkType.Normal)
            _guideTalkPanel ??= await CreateTopView<GuideTalkPanel>(GetDestroyCancellationToken(), ParameterContext);
    }

    private async Task OpenNotificationTips()
    {
        if (GuideStepRecord.MergeTips >= 1)
            _guideNotificationGoodsTips ??= await CreateTopView<GuideNotificationGoodsTipsItem>(
                GetDestroyCancellationToken(),
                ParameterContext
            );
    }
}
