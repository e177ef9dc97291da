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
        foreach (var (skill, value) in SumSkills(GetSkills(row)))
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
        var gainsPerLevel = SumSkills(GetSkills(row));
        foreach (var (skill, gain) in gainsPerLevel)
            SetIntProperty(skill, GetValue(skill) + gain * levels);
        if (!needSendEvent)
            return;
        var gains = gainsPerLevel.Where(gain => gain.Value > 0).ToDictionary(gain => gain.Key, gain => gain.Value * levels);
        GameEvents.Dispatch(EventIdDef.NpcUpgrade, new HeroUpgradeContext(GetValue(NpcPropertyType.Id), newLevel, gains));
    }

    private static (int Skill, int Value)[] GetSkills(NpcConf_Npc_Record row) =>
        [(row.Attribute1, row.Value1), (row.Attribute2, row.Value2), (row.Attribute3, row.Value3), (row.Attribute4, row.Value4)];

    private static (int Skill, int Value)[] GetSkills(NpcConf_ExpUp_Record row) =>
        [(row.Attribute1, row.Up1), (row.Attribute2, row.Up2), (row.Attribute3, row.Up3), (row.Attribute4, row.Up4)];

    /// <summary>Sums the values by skill id, in ascending order. Ids that are not skills are ignored.</summary>
    private static Dictionary<int, int> SumSkills((int Skill, int Value)[] entries) =>
        entries
            .Where(entry => entry.Skill is >= FirstSkill and <= LastSkill)
            .GroupBy(entry => entry.Skill)
            .OrderBy(group => group.Key)
            .ToDictionary(group => group.Key, group => group.Sum(entry => entry.Value));
}
