/*
 * Carries the hero, the book and its used and remaining counts into the HeroLevelUp part of the
 * action message. The order number and the attribute counts are not stored in the record: they are
 * read from other modules when it is serialized.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records experience books that a hero used.</summary>
public sealed class PARHeroLevelUp : PlayerActionRecord
{
    public int BookId { get; set; }
    public int UseNum { get; set; }
    public int BookCount { get; set; }
    public int HeroId { get; set; }
    public ItemHero? Hero { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.HeroLevelUp;

    public override void Reset()
    {
        BookId = 0;
        UseNum = 0;
        BookCount = 0;
        HeroId = 0;
        Hero = null;
    }

    protected override void OnSerialize(Clientproto.Action action)
    {
        action.HeroLevelUp = new()
        {
            Item = new() { Id = HeroId, Hero = Hero },
            ExpBookId = BookId,
            SubExpBookNum = UseNum,
            ExpBookNum = BookCount,
            OrderNum = HotfixApp.GetModule<OrderModule>().GetCurrentOrderNumber(),
        };
        var heroes = HotfixApp.GetModule<HeroModule>();
        // Both calls receive collections of the new message, so HeroLevelUp has to be assigned
        // before them.
        heroes.SavePropertyCountToServer(action.HeroLevelUp.Attrs);
        heroes.SaveAttributeCountToServer(action.HeroLevelUp.AttrsUp);
    }
}
