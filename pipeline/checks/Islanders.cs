using Hotfix.Common.Constant;
using XlsxConvert.Auto.NpcConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every islander has keepsake drops, a welcome task and complete level and skill rows.</summary>
internal sealed class Islanders : ICheck
{
    private const int FirstSkill = 101;
    private const int LastSkill = 106;
    private const int MoreOrders = 6;

    public void Run(GameData game, Report report)
    {
        var orders = new HashSet<int>();
        var drops = game.Rows<ResourcesConf_Npc_Record>();
        foreach (var row in drops)
        {
            report.Require(game.Islanders.ContainsKey(row.Npc), row, nameof(row.Npc), "NpcConf_Npc does not know this islander");
            report.Require(orders.Add(row.Order), row, nameof(row.Order), "somebody else comes at this place");
        }

        var gains = game.Rows<NpcConf_ExpUp_Record>();
        foreach (var islander in game.Islanders.Values)
        {
            report.Require(
                game.Is(islander.NpcId, GoodsTypeDef.Character),
                islander,
                nameof(islander.NpcId),
                "these goods are no islander"
            );
            report.Require(
                drops.Any(row => row.Npc == islander.NpcId),
                islander,
                nameof(islander.NpcId),
                "ResourcesConf_Npc has nothing that brings this islander home"
            );
            report.Require(
                gains.Any(row => row.NpcId == islander.NpcId),
                islander,
                nameof(islander.NpcId),
                "NpcConf_ExpUp does not say what this islander gains with a level"
            );
            report.Require(game.IsMainTask(islander.TaskId), islander, nameof(islander.TaskId), "only a main task can welcome an islander");
        }

        foreach (var keepsake in game.Goods.Values.Where(goods => goods.Kind() == GoodsTypeDef.CharacterComposite))
            report.Require(keepsake.Remove == 0, keepsake, nameof(keepsake.Remove), "an islander whose keepsakes are gone stays away");

        var levels = game.Rows<NpcConf_Level_Record>();
        for (int i = 0; i < levels.Count; i++)
        {
            report.Require(levels[i].Level == i + 1, levels[i], nameof(NpcConf_Level_Record.Level), $"this should be level {i + 1}");
            report.Require(
                (levels[i].Exp > 0) == (i < levels.Count - 1),
                levels[i],
                nameof(NpcConf_Level_Record.Exp),
                "0 marks the top level and no other"
            );
        }

        var skills = game.Rows<NpcConf_Attribute_Record>().ToLookup(row => row.AttributeId);
        for (int skill = FirstSkill; skill <= LastSkill; skill++)
        {
            report.Require<NpcConf_Attribute_Record>(skills.Contains(skill), $"the skill {skill} has no levels");
            RequireSkill(skills[skill].ToList(), report);
        }
    }

    private static void RequireSkill(List<NpcConf_Attribute_Record> levels, Report report)
    {
        for (int i = 0; i < levels.Count; i++)
        {
            var (level, first) = (levels[i], levels[0]);
            report.Require(level.Level == i, level, nameof(level.Level), $"this should be level {i}");
            report.Require((level.Exp > 0) == (i < levels.Count - 1), level, nameof(level.Exp), "0 marks the top level and no other");
            report.Require(level.Attribute1 == first.Attribute1, level, nameof(level.Attribute1), "a bonus keeps its place at every level");
            report.Require(level.Attribute2 == first.Attribute2, level, nameof(level.Attribute2), "a bonus keeps its place at every level");
            report.Require(level.Attribute3 == first.Attribute3, level, nameof(level.Attribute3), "a bonus keeps its place at every level");
            report.Require(
                level.Attribute3 != MoreOrders || level.UP3 % 1000 == 0,
                level,
                nameof(level.UP3),
                "1000 is one more order, and there are no halves"
            );
        }
    }
}
