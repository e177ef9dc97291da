using Hotfix.Game.Modules;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Marks land that is for sale. Nothing can be bought yet.</summary>
public sealed class BuyLandView : GameObjectView
{
    protected override Task<bool> OnOpen(object? context) =>
        context is LandContext land && !land.IsBuy() ? base.OnOpen(context) : Task.FromResult(false);
}
