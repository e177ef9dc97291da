using System.Numerics;
using GameEngine;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.UI.Guide;

/// <summary>Sets the text and position of a step's talk; shared by all talk overlays.</summary>
public static class GuideTalk
{
    /// <summary>Sets the localized text and returns the height that it needs.</summary>
    public static float Write(Text text, GuideConf_GuideStep_Record step)
    {
        Logger.Debug(LogTagDef.Guide, "{0}", step.TalkContent);
        text.Value = LocalizationUtils.GetLocalizedText(step.TalkContent, ParseTalkParam(step));
        return text.PreferredHeight;
    }

    /// <summary>Returns false, and leaves the bubble in place, for an unknown position.</summary>
    public static bool SetTalkPosition(RectTransform bubble, TalkPos position, float margin)
    {
        if (!Enum.IsDefined(position))
            return false;
        bool isRight = position == TalkPos.RightBottom;
        bubble.AnchorMin = bubble.AnchorMax = bubble.Pivot = new Vector2(isRight ? 1 : .5f, 0);
        bubble.AnchoredPosition = new(isRight ? -margin : 0, margin);
        return true;
    }

    private static string ParseTalkParam(GuideConf_GuideStep_Record step)
    {
        if (step.TalkParam.Length == 0)
            return "";
        string[] parts = step.TalkParam.Split('_');
        int? kind = TableNumber.Whole(parts[0]);
        if (kind == (int)GuideTalkParamDef.Goods && parts.Length > 1 && TableNumber.Whole(parts[1]) is { } goodsId)
            return GoodsUtils.GetGoodsName(goodsId);
        string message = kind switch
        {
            null => "引导对话参数配置错误，引导GroupId:{0},StepId:{1}",
            (int)GuideTalkParamDef.Goods => "引导对话参数 物品参数配置错误，引导GroupId:{0},StepId:{1}",
            _ => "引导对话参数类型未处理，引导GroupId:{0},StepId:{1}",
        };
        Logger.Error(LogTagDef.Config, message, step.GroupId, step.StepId);
        return "";
    }
}
