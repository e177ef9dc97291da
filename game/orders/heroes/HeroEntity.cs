using GameEngine;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Entities;

/// <summary>An islander's level, experience and six skills. The property ids are in <see cref="NpcPropertyType"/>.</summary>
public sealed class HeroEntity : EntityBase
{
    private const int FirstSkill = NpcPropertyType.Build,
        LastSkill = NpcPropertyType.Friend;

    public override bool InitializeProperties(object? context)
    {
        if (context is not HeroEntityContext hero)
        {
            EngineLog.Error("Cannot init HeroEntity by context!");
            return false;
        }
        SetIntProperty(NpcPropertyType.Id, hero.NpcId);
        InitProperty(hero.NpcId);
        if (GetValue(NpcPropertyType.Level) == 0)
            return false;
        SetPropertyByLevel(hero.Level, needSendEvent: false);
        SetIntProperty(NpcPropertyType.Exp, hero.Exp);
        return true;
    }

    /// <summary>Sets level 1 and the starting skills. Does nothing for an islander without a row.</summary>
    public void InitProperty(int npcId)
    {
        if (NpcUtils.GetNpcRecord(npcId) is not { } row)
            return;
        SetIntProperty(NpcPropertyType.Level, 1);
        foreach (var (skill, value) in SetPropertyByRecord(row, []))
            SetIntProperty(skill, value);
    }

    public int GetValue(int propertyId) => GetIntProperty(propertyId);

    public void AddExp(int exp)
    {
        CheckExpUpgrade(exp + GetValue(NpcPropertyType.Exp));
        GameEvents.Dispatch(EventIdDef.NpcExpChange);
    }

    /// <summary>Raises the level as far as the experience allows. At the top level the remaining experience is dropped.</summary>
    public void CheckExpUpgrade(int expCount)
    {
        int level = GetValue(NpcPropertyType.Level);
        int needed = GetNeeded();
        while (needed > 0 && expCount >= needed)
        {
            expCount -= needed;
            level++;
            needed = GetNeeded();
        }
        SetIntProperty(NpcPropertyType.Exp, needed > 0 ? expCount : 0);
        SetPropertyByLevel(level, needSendEvent: true);

        int GetNeeded() => NpcUtils.GetLevelRecord(level)?.Exp ?? 0;
    }

    /// <summary>Raises the hero to a higher level and adds the skill gains of the levels between.</summary>
    public void SetPropertyByLevel(int newLevel, bool needSendEvent)
    {
        int levels = newLevel - GetValue(NpcPropertyType.Level);
        if (levels <= 0 || NpcUtils.GetExpUpRecord(GetValue(NpcPropertyType.Id)) is not { } row)
            return;
        SetIntProperty(NpcPropertyType.Level, newLevel);
        var gainsPerLevel = SetPropertyByRecord(row, []);
        foreach (var (skill, gain) in gainsPerLevel)
            SetIntProperty(skill, GetValue(skill) + gain * levels);
        if (!needSendEvent)
            return;
        var gains = gainsPerLevel.Where(gain => gain.Value > 0).ToDictionary(gain => gain.Key, gain => gain.Value * levels);
        GameEvents.Dispatch(EventIdDef.NpcUpgrade, new HeroUpgradeContext(GetValue(NpcPropertyType.Id), newLevel, gains));
    }

    /// <summary>Adds the four skill values of an islander's row, or the four gains of a level-up row, to the counters, and returns those.</summary>
    private static SortedDictionary<int, int> SetPropertyByRecord(object record, SortedDictionary<int, int> counters)
    {
        (int Skill, int Value)[] entries = record switch
        {
            NpcConf_Npc_Record row =>
            [
                (row.Attribute1, row.Value1),
                (row.Attribute2, row.Value2),
                (row.Attribute3, row.Value3),
                (row.Attribute4, row.Value4),
            ],
            NpcConf_ExpUp_Record row =>
            [
                (row.Attribute1, row.Up1),
                (row.Attribute2, row.Up2),
                (row.Attribute3, row.Up3),
                (row.Attribute4, row.Up4),
            ],
            _ => [],
        };
        foreach (var (skill, value) in entries)
            AddPropertyByPropertyType(skill, value, counters);
        return counters;
    }

    /// <summary>Ids that are not skills are ignored.</summary>
    private static void AddPropertyByPropertyType(int type, int value, SortedDictionary<int, int> counters)
    {
        if (type is >= FirstSkill and <= LastSkill)
            counters[type] = counters.GetValueOrDefault(type) + value;
    }
}
