using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>A piece of land for sale.</summary>
public sealed class LandContext(
    int giftId,
    string name,
    string icon,
    string prefabPath,
    int sceneId,
    int areaId,
    int payId,
    int price,
    int diamond
)
{
    private string _rewards = "";
    private bool _isBuy;

    public int GiftId { get; } = giftId;
    public int SceneId { get; } = sceneId;
    public int AreaId { get; } = areaId;

    /// <summary>The text id of the name.</summary>
    public string Name { get; } = name;
    public string Icon { get; } = icon;

    /// <summary>The template of the land's sign, relative to the scenes folder.</summary>
    public string PrefabPath { get; } = prefabPath;

    /// <summary>The real-money price in cents.</summary>
    public int Price { get; } = price;
    public int PayId { get; } = payId;

    /// <summary>The price in diamonds.</summary>
    public int Diamond { get; } = diamond;

    public bool IsBuy() => _isBuy;

    public void SetBuyState(bool state) => _isBuy = state;

    /// <summary>"101_2|102_5" is two of the goods 101 and five of 102.</summary>
    public void SetRewards(string rewards) => _rewards = rewards;

    /// <summary>Returns the goods that lie on the land, with their counts.</summary>
    public List<(int GoodsId, int Count)> GetRewards()
    {
        var rewards = new List<(int, int)>();
        try
        {
            foreach (string part in _rewards.Split('|'))
                if (part.Split('_') is [var id, var count])
                    rewards.Add((Parse(id), Parse(count)));
        }
        catch (FormatException error)
        {
            EngineLog.Error($"LandContext GetRewards fail!{error}");
        }
        return rewards;

        static int Parse(string number) => TableNumber.Truncated(number) ?? throw new FormatException(number);
    }
}
