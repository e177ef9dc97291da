using Clientproto;

namespace LocalServer;

/// <summary>What the server has to know of the game's tables.</summary>
public sealed record GameRules
{
    public IReadOnlyList<Offer> Offers { get; init; } = [];

    public IReadOnlyList<Activity> Activities { get; init; } = [];

    /// <summary>Whether the server also sends the festivals of its calendar.</summary>
    public bool FollowsCalendar { get; init; }

    /// <summary>The area of the second island that, once open, lets its spirit visit the other islands.</summary>
    public int SpiritArea { get; init; }

    /// <summary>The free offers in the shop of the second island.</summary>
    public IReadOnlyList<ShopGift> SecondIslandGifts { get; init; } = [];

    /// <summary>Seconds between two restocks of a shop.</summary>
    public int RestockSeconds { get; init; }

    internal Offer? FindOffer(int shopType, int giftId) =>
        Offers.FirstOrDefault(offer => (int)offer.Shop == shopType && offer.GiftId == giftId);

    internal Activity? FindActivity(int id) => Activities.FirstOrDefault(activity => activity.Id == id);

    /// <summary>Something to buy with real money. The price is in US cents.</summary>
    public sealed record Offer(EmShopType Shop, int GiftId, int Price);

    /// <summary>A free offer: it can be taken so many times between two restocks, once its area is open.</summary>
    public sealed record ShopGift(int Id, int Times, int Area);

    /// <summary>An activity that the client opens by itself; Island is the one it is played on, if it has its own.</summary>
    public sealed record Activity(int Id, int Type, int Seconds, int Island);
}
