using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Modules;

/// <summary>One skill of the whole team: the points of all heroes, the level that they reach, and up to three bonuses of that level.</summary>
public sealed class HeroPropertyCount
{
    public int Level { get; private set; }

    /// <summary>The sum of all heroes' values; 0 at the top level.</summary>
    public int Exp { get; private set; }

    /// <summary>The sum that reaches the next level; 0 at the top level.</summary>
    public int NextLevelExp { get; private set; }

    public IReadOnlyList<HeroAttributeCount> Slots { get; } = [new(), new(), new()];
    public HeroAttributeCount HeroAttribute => Slots[0];
    public HeroAttributeCount HeroAttributeB => Slots[1];
    public HeroAttributeCount HeroAttributeC => Slots[2];

    /// <summary>The three slots of a row; an unused one has type 0.</summary>
    public static (NpcAttributeType Type, int Up)[] GetBonuses(NpcConf_Attribute_Record row) =>
        [
            ((NpcAttributeType)row.Attribute1, row.UP1),
            ((NpcAttributeType)row.Attribute2, row.UP2),
            ((NpcAttributeType)row.Attribute3, row.UP3),
        ];

    public void SetProperty(int level, int exp, int nextLevelExp) => (Level, Exp, NextLevelExp) = (level, exp, nextLevelExp);

    /// <summary>Fills the slots from the rows of level 0 up to the present one. A slot that a row leaves empty keeps the bonus of a lower level.</summary>
    public void SetBonuses(IEnumerable<NpcConf_Attribute_Record> rows)
    {
        foreach (var slot in Slots)
            slot.SetAttribute(0, 0);
        foreach (var (slot, (type, up)) in rows.SelectMany(row => Slots.Zip(GetBonuses(row))).Where(pair => pair.Second.Type > 0))
        {
            if (slot.AttributeType == 0 || slot.AttributeType == type)
                slot.SetAttribute(type, up);
            else
                Logger.Error(LogTagDef.Config, "Hero Attribute invalid type!");
        }
    }
}
