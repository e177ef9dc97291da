using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Ends when an item has been tapped.</summary>
public sealed class ClickGoodsStep(GuideConf_GuideStep_Record row) : GoodsStep(row)
{
    protected override Task WaitForPlayer()
    {
        var clicked = new TaskCompletionSource();
        Listen(EventIdDef.GuideClickGoods, _ => clicked.TrySetResult());
        return clicked.Task.WaitAsync(Token);
    }
}
