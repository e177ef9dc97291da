using Hotfix.Game.Modules;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A cooked dish on the board. It hops until a tap opens it and drops its reward items.</summary>
public sealed class FoodGoods : GoodsView
{
    private const string HopAnimation = "WuPinDianJi2";

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        PlayIdleAnimation();
        if (!GetModule<GoodsModule>().OpenCookingFood(Entity))
            Screen.AddTextNotificationId("ID_NO_SPACE");
    }

    protected override void PlayIdleAnimation() => PlayAnimation(HopAnimation);

    protected override Task UpdateView()
    {
        if (IsReady)
            PlayIdleAnimation();
        return Task.CompletedTask;
    }
}
