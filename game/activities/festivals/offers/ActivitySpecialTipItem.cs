using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;

namespace Hotfix.Game.UI.Activities;

/// <summary>One prize of the festival pass. Open it with its step.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivitySpecialTipItem.prefab")]
public sealed class ActivitySpecialTipItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon Icon = null!;

    [GameObject("ButtonTip")]
    public SceneObject ButtonTip = null!;

    private int _award;

    public void SaveAward(int goodsId) => _award = goodsId;

    /// <summary>Shows the preview button for bags and chests only.</summary>
    public void CheckTip() => ButtonTip.Active = GoodsUtils.GetGoodsType(_award) is GoodsTypeDef.SeedsPackage or GoodsTypeDef.TreasureBox;

    [ComponentEvent("ButtonTip", ViewEventType.ButtonClick)]
    public void OnBtnTipClick() => GameEvents.Dispatch(EventIdDef.ShowTipInfo, _award);

    protected override async Task<bool> OnOpen(object? context)
    {
        var step = (CommActAward)context!;
        SaveAward(step.PayAward);
        await Icon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, _award, 0));
        if (step.PayAmount > 1)
            Icon.SetQuantityString($"x{step.PayAmount}");
        CheckTip();
        return await base.OnOpen(context);
    }
}
