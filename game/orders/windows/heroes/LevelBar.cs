using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The three widgets that show a level and the points towards the next one.</summary>
public readonly record struct LevelBar(UISlider Slider, UIText TextLevel, UIText TextPoints)
{
    public void Show(int level, int points, int needed)
    {
        bool isTop = needed == 0;
        Slider.Max = isTop ? 1 : needed;
        Slider.Value = isTop ? 1 : points;
        TextLevel.Value = level.ToString();
        TextPoints.Value = isTop ? LocalizationUtils.GetLocalizedText("ID_UI_MAX") : $"{points}/{needed}";
    }

    /// <summary>False, and nothing changes, when the table lacks the hero's level.</summary>
    public bool ShowHero(int npcId)
    {
        var hero = HotfixApp.GetModule<HeroModule>().ExportHero(npcId);
        if (NpcUtils.GetLevelRecord(hero.Level) is not { } row)
            return false;
        Show(hero.Level, hero.Exp, row.Exp);
        return true;
    }
}
