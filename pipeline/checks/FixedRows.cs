using XlsxConvert.Auto.AdCon;
using XlsxConvert.Auto.CommentConf;
using XlsxConvert.Auto.MessagePushConf;

namespace ContentBuild.Checks;

/// <summary>Checks small tables whose rows or order the game relies on: video speed-ups, notifications and rating prompts.</summary>
internal sealed class FixedRows : ICheck
{
    public void Run(GameData game, Report report)
    {
        var waits = game.Rows<AdCon_Gear_Record>();
        for (int i = 0; i < waits.Count; i++)
        {
            report.Require(
                i == 0 || waits[i].Remaining < waits[i - 1].Remaining,
                waits[i],
                nameof(AdCon_Gear_Record.Remaining),
                "the first row that fits counts, so the longest wait comes first"
            );
            report.Require(
                i < waits.Count - 1 || waits[i].Remaining == 0,
                waits[i],
                nameof(AdCon_Gear_Record.Remaining),
                "the last row is for all shorter waits"
            );
        }

        var messages = GameData.ByKey(game.Rows<MessagePushConf_Message_Record>(), message => message.PushId);
        report.Require<MessagePushConf_Message_Record>(
            messages.ContainsKey(8) && messages.ContainsKey(9),
            "festivals are announced only if both 8 and 9 exist"
        );
        foreach (var message in messages.Values)
        {
            report.Require(
                message.PushId is not (5 or 7 or 8) || CellText.IsNumber(message.Parameter),
                message,
                nameof(message.Parameter),
                "seconds are wanted"
            );
        }

        var addresses = game.Rows<CommentConf_Address_Record>().Select(address => address.Id).ToList();
        report.Require<CommentConf_Address_Record>(
            addresses.Contains(10001) && addresses.Contains(10002),
            "the rating window needs 10001 and 10002"
        );
        foreach (var question in game.Rows<CommentConf_Comment_Record>())
        {
            bool comes = question.Type switch
            {
                1 or 2 => game.Goods.ContainsKey(question.Condition),
                3 => game.Areas.ContainsKey(question.Condition),
                _ => false,
            };
            report.Require(comes, question, nameof(question.Condition), "the question is never asked");
        }
    }
}
