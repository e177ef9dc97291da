/*
 * Answers GoodsCastleProduced by testing the goods id of the castle, so two castles of the same
 * goods are not told apart in the result.
 */
namespace Hotfix.Game.Modules;

/// <summary>A castle produces.</summary>
[UniversalTriggerType(TriggerTypeDef.UseCastle)]
public sealed class UTUseCastle(UTAUseCastle args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAUseCastle, UTRUseCastle>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsCastleProduced];

    protected override UTRUseCastle? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
