using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Fills the row of stars that shows a castle's level, on the board and in its windows.</summary>
public static class CastleStars
{
    public const int Count = 5;

    /// <summary>One full star for each level; the next one fills with the experience.</summary>
    public static void Fill(List<UIImage> fills, GoodsEntity castle)
    {
        if (CastleUtils.GetCastleLevelConfig(castle) is not { } row)
            return;
        int level = CastleUtils.GetLevel(castle);
        float progress = (float)castle.GetIntProperty(GoodsPropertyType.CastleExp) / row.Stageexe;
        for (int i = 0; i < Math.Min(row.StageMax, fills.Count); i++)
            fills[i].FillAmount =
                i < level ? 1
                : i == level ? progress
                : 0;
    }
}
