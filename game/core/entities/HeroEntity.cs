using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Entities;

/// <summary>An islander who helps: level, experience and six skills, by the numbers of <see cref="NpcPropertyType"/>.</summary>
public sealed class HeroEntity : EntityBase
{
    private const int FirstSkill = NpcPropertyType.Build,
        LastSkill = NpcPropertyType.Friend;

    public override bool InitializeProperties(object? context)
    {
        if (context is not HeroEntityContext hero || NpcUtils.GetNpcRecord(hero.NpcId) is not { } row)
            return false;
        SetIntProperty(NpcPropertyType.Id, hero.NpcId);
        SetIntProperty(NpcPropertyType.Level, 1);
        foreach (var (skill, value) in GetSkills(row))
            SetIntProperty(skill, GetValue(skill) + value);
        SetPropertyByLevel(hero.Level, needSendEvent: false);
        SetIntProperty(NpcPropertyType.Exp, hero.Exp);
        return true;
    }

    public int GetValue(int propertyId) => GetIntProperty(propertyId);

    public void AddExp(int exp)
    {
        CheckExpUpgrade(exp + GetValue(NpcPropertyType.Exp));
        GameEvents.Dispatch(EventIdDef.NpcExpChange);
    }

    /// <summary>Rises as far as the experience reaches. The last level keeps none.</summary>
    private void CheckExpUpgrade(int expCount)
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

    private void SetPropertyByLevel(int newLevel, bool needSendEvent)
    {
        int levels = newLevel - GetValue(NpcPropertyType.Level);
        if (levels <= 0 || NpcUtils.GetExpUpRecord(GetValue(NpcPropertyType.Id)) is not { } row)
            return;
        SetIntProperty(NpcPropertyType.Level, newLevel);
        var changes = new SortedDictionary<int, int>();
        foreach (var (skill, value) in GetSkills(row))
            changes[skill] = changes.GetValueOrDefault(skill) + value * levels;
        foreach (var (skill, change) in changes)
            SetIntProperty(skill, GetValue(skill) + change);
        if (!needSendEvent)
            return;
        var gains = changes.Where(change => change.Value > 0).ToDictionary();
        GameEvents.Dispatch(EventIdDef.NpcUpgrade, new HeroUpgradeContext(GetValue(NpcPropertyType.Id), newLevel, gains));
    }

    private static IEnumerable<(int Skill, int Value)> GetSkills(NpcConf_Npc_Record row) =>
        OnlySkills((row.Attribute1, row.Value1), (row.Attribute2, row.Value2), (row.Attribute3, row.Value3), (row.Attribute4, row.Value4));

    private static IEnumerable<(int Skill, int Value)> GetSkills(NpcConf_ExpUp_Record row) =>
        OnlySkills((row.Attribute1, row.Up1), (row.Attribute2, row.Up2), (row.Attribute3, row.Up3), (row.Attribute4, row.Up4));

    private static IEnumerable<(int Skill, int Value)> OnlySkills(params (int Skill, int Value)[] all) =>
        all.Where(entry => entry.Skill is >= FirstSkill and <= LastSkill);
}
