using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Ends when the item has been collected.</summary>
public sealed class CollectionGoodsStep(GuideConf_GuideStep_Record row) : GoodsStep(row)
{
    protected override Task? WaitGuideClickGoods() => SetupFinishCondition()?.WaitForStepFinish();
}
