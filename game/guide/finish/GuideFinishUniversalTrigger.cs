using Hotfix.Game.Modules;

namespace Hotfix.Game.Guide;

/// <summary>A finish condition that is met by the next merge or the next collected material.</summary>
public sealed class GuideFinishUniversalTrigger(CancellationToken token, int guideGroupId, int guideStepId)
    : GuideFinish(token, guideGroupId, guideStepId)
{
    private readonly UniversalTriggerModule _triggers = HotfixApp.GetModule<UniversalTriggerModule>();
    private readonly TaskCompletionSource _waitCompletion = new();
    private IUniversalTrigger? _universalTrigger;

    public override bool SetupFinishCondition()
    {
        if (GuideUtils.GetGuideStep(GuideGroupId, GuideStepId) is not { } step)
            return false;
        if (step.CalibrationParameters.Split('_') is not [var first, var second])
            return LogConfigError("GuideStepConf ‘CalibrationParameters’ Config Error,Param count != 2,{0}", this);
        if (TableNumber.Whole(first) is not { } kind || TableNumber.Whole(second) == null)
            return LogConfigError("GuideStepConf ‘CalibrationParameters’ Config Error,Param int.TryParse() Failed,{0}", this);
        _universalTrigger = (GuideFinishTriggerDef)kind switch
        {
            GuideFinishTriggerDef.GoodsMergeSuccess => Listen(TriggerTypeDef.MergeGoods, new UTAMergeGoods(0)),
            GuideFinishTriggerDef.GoodsCollectSuccess => Listen(TriggerTypeDef.CollectMaterials, new UTACollectMaterials(0)),
            _ => null,
        };
        return _universalTrigger != null || LogConfigError("触发器结束类型未处理，类型：{0},{1}", kind, this);
    }

    public override void StopFinishCondition()
    {
        _triggers.RemoveTrigger(_universalTrigger);
        _universalTrigger = null;
    }

    public override Task WaitForStepFinish() => _waitCompletion.Task.WaitAsync(Token);

    private IUniversalTrigger Listen(TriggerTypeDef type, UniversalTriggerArgs args) =>
        _triggers.AddTrigger(type, args, OnUniversalTrigger);

    private void OnUniversalTrigger(IUniversalTrigger trigger)
    {
        StopFinishCondition();
        _waitCompletion.TrySetResult();
    }

    private static bool LogConfigError(string message, params ReadOnlySpan<object?> args)
    {
        Logger.Error(LogTagDef.Config, message, args);
        return false;
    }
}
