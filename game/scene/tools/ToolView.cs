using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A tool held over a cell of the board, with a plate below it that shows whether it can be used there.</summary>
public abstract class ToolView : GameObjectView
{
    private readonly Borrowed<GoodsBaseView> _baseView = new();

    protected abstract Animation Swing { get; }

    public async Task PlayGlowAnim(string glowName)
    {
        if (Object == null || await _baseView.Rent() is not { } plate)
            return;
        plate.SetScale(new(1, 1, 0));
        plate.PlaceToParent(Transform, worldPositionStays: false);
        plate.PlayGlowAnim(glowName);
    }

    public void StopGlowAnim()
    {
        _baseView.View?.StopGlowAnim();
        _baseView.Return();
    }

    public void PlayAnim(string name) => Swing.Play(name);

    public void PlayIdleAnim() => PlayAnim("ChanZiHuangDong1");

    public void PlayWorkAnim() => PlayAnim("ChanZiHuangDong2");

    public void StopAnim() => Swing.Stop();

    protected override bool OnClose()
    {
        StopGlowAnim();
        return base.OnClose();
    }
}
