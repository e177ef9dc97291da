using Hotfix.Common.Constant;
using XlsxConvert.Auto.PlotConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every story ends, and that each speaker has entered the stage.</summary>
internal sealed class Stories : ICheck
{
    private const int InTurn = 0;
    private const int Speak = 1;
    private const int Enter = 2;
    private const int AllLeave = 3;
    private const int AtOnce = 4;

    public void Run(GameData game, Report report)
    {
        var characters = game.Rows<PlotConf_Character_Record>().Select(character => character.CharacterId).ToHashSet();
        foreach (var story in game.Rows<PlotConf_Plot_Record>().GroupBy(node => node.PlotId))
        {
            var nodes = GameData.ByKey(story, node => node.NodeId);
            report.Require(nodes.ContainsKey(1), story.First(), nameof(PlotConf_Plot_Record.PlotId), "a story begins with node 1");
            var (onStage, seen) = (new HashSet<int>(), new HashSet<int>());
            for (var node = nodes.GetValueOrDefault(1); node != null; node = nodes.GetValueOrDefault(node.NextNodeId))
            {
                seen.Add(node.NodeId);
                RequireNode(node, nodes, characters, onStage, report);
                report.Require(
                    node.NextNodeId == 0 || nodes.ContainsKey(node.NextNodeId),
                    node,
                    nameof(node.NextNodeId),
                    "the story has no such node"
                );
                report.Require(!seen.Contains(node.NextNodeId), node, nameof(node.NextNodeId), "the story never ends");
                if (seen.Contains(node.NextNodeId))
                    break;
            }
        }

        foreach (var trigger in game.Rows<PlotConf_Trigger_Record>())
        {
            bool exists = trigger.TriggerType switch
            {
                1 => game.Areas.ContainsKey(trigger.TriggerParam),
                2 => game.Goods.ContainsKey(trigger.TriggerParam),
                3 => game.Is(trigger.TriggerParam, GoodsTypeDef.ResourcesTree),
                _ => false,
            };
            report.Require(exists, trigger, nameof(trigger.TriggerParam), "that never begins the story");
        }
    }

    private static void RequireNode(
        PlotConf_Plot_Record node,
        Dictionary<int, PlotConf_Plot_Record> nodes,
        HashSet<int> characters,
        HashSet<int> onStage,
        Report report
    )
    {
        var numbers = CellText.Ids(node.CommonParams, '|');
        switch (node.NodeType)
        {
            case Speak:
                report.Require(
                    numbers.Count == 1 && onStage.Contains(numbers[0]),
                    node,
                    nameof(node.CommonParams),
                    "the speaker is not on the stage"
                );
                report.Require(node.Dialogue != "", node, nameof(node.Dialogue), "there is nothing to say");
                break;
            case Enter:
                report.Require(
                    numbers is [_, >= 1 and <= 6, 1 or 2] && characters.Contains(numbers[0]),
                    node,
                    nameof(node.CommonParams),
                    "a character, a place from 1 to 6, and 1 or 2 are wanted"
                );
                onStage.UnionWith(numbers.Take(1));
                break;
            case AllLeave:
                onStage.Clear();
                break;
            case InTurn or AtOnce:
                report.Require(
                    numbers.Count > 0 && numbers.All(nodes.ContainsKey),
                    node,
                    nameof(node.CommonParams),
                    "nodes of the story are wanted, joined by |"
                );
                break;
            default:
                report.Require(false, node, nameof(node.NodeType), "it is 0 to 4");
                break;
        }
    }
}
