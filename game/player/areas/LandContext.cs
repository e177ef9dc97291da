using System.Globalization;
using GameEngine;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>A piece of land for sale.</summary>
public sealed class LandContext(PayConf_Islands_Record offer, FogConf_Fog_Record area)
{
    private bool _isBuy;

    public int GiftId { get; } = offer.GiftId;
    public int SceneId { get; } = offer.SceneId;
    public int AreaId { get; } = offer.AreaId;

    /// <summary>Text id.</summary>
    public string Name { get; } = offer.Name;
    public string Icon { get; } = offer.Icon;

    /// <summary>The sign on the land, below the folder of the scenes.</summary>
    public string PrefabPath { get; } = area.Resource;

    /// <summary>Real money, in hundredths.</summary>
    public int Price { get; } = offer.Price;
    public int PayId { get; } = offer.PayId;

    /// <summary>The price for those who pay with diamonds.</summary>
    public int Diamond { get; } = offer.Diamond;

    public bool IsBuy() => _isBuy;

    public void SetBuyState(bool state) => _isBuy = state;

    /// <summary>What lies on it: goods ids and how many. "101_2|102_5" is two of 101 and five of 102.</summary>
    public List<(int GoodsId, int Count)> GetRewards()
    {
        var rewards = new List<(int, int)>();
        try
        {
            foreach (string part in offer.RewardIcon.Split('|'))
                if (part.Split('_') is [var id, var count])
                    rewards.Add((Parse(id), Parse(count)));
        }
        catch (FormatException error)
        {
            EngineLog.Error($"LandContext GetRewards fail!{error}");
        }
        return rewards;

        static int Parse(string number) => (int)float.Parse(number, CultureInfo.InvariantCulture);
    }
}
