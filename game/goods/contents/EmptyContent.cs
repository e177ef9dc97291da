namespace Hotfix.Game.Objects.Goods;

/// <summary>The content of an item that has no picture, because the island's ground already shows it.</summary>
public sealed class EmptyContent : GoodsContent
{
    public override Task UpdateIcon(string path) => Task.CompletedTask;

    public override void SetColor(GameEngine.Color color) { }

    public override void SetAlpha(float value) { }

    public override bool PlayAnimation(string name) => false;

    public override void StopAnimation() { }

    public override void PlayIconAnim(Cell targetLocation) { }

    public override void StopIconAnim(bool immediately) { }
}
