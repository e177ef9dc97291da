using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>The base of the shop windows. It plays its hide clip when it closes, and also while another window is open over it.</summary>
public abstract class ShopWindow : ChoicePanel
{
    public const string ShowClip = "TongYongTanChu",
        HideClip = "TongYongXiaoShi";

    protected virtual (string Show, string Hide) Clips => (ShowClip, HideClip);

    private Animation Animation => Object.GetComponent<Animation>()!;

    public void PlayAnimation(bool show) => Animation.Play(show ? Clips.Show : Clips.Hide);

    protected override Task PlayClose() => Animation.PlayUntilFinished(Clips.Hide, GetDestroyCancellationToken());
}
