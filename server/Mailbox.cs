using Clientproto;

namespace LocalServer;

internal static class Mailbox
{
    /// <summary>The attachment types that are resources; all others are goods.</summary>
    private static readonly int[] _resources = [1, 2, 10, 11];

    public static void Deliver(IList<Mail> letters, long now)
    {
        for (int i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            letter.Index = i + 1;
            letter.SendTime += now;
            letter.ExpireTime += now;
            letter.RecvFlag = letter.AttachList.Count == 0;
        }
    }

    public static bool HasNews(Player player, long now) => player.Letters.Any(letter => !letter.ReadFlag && letter.ExpireTime > now);

    public static S2C_GetSimpleMailList List(Player player, long now)
    {
        Remove(player, letter => letter.ExpireTime <= now);
        return new S2C_GetSimpleMailList
        {
            SimpleMailList =
            {
                player.Letters.Select(letter => new SimpleMail
                {
                    Index = letter.Index,
                    ReadFlag = letter.ReadFlag,
                    ExpireTime = letter.ExpireTime,
                    RecvFlag = letter.RecvFlag,
                }),
            },
        };
    }

    public static S2C_GetMailList Get(Player player, C2S_GetMailList request) =>
        new() { MailList = { request.IndexList.Select(index => Find(player, index)) } };

    public static S2C_ReadMail Read(Player player, C2S_ReadMail request)
    {
        Find(player, request.Index).ReadFlag = true;
        return new S2C_ReadMail { Index = request.Index };
    }

    public static S2C_RecvAllMail ReceiveAll(Player player)
    {
        var letters = player.Letters.Where(letter => !letter.RecvFlag).ToList();
        if (letters.Count == 0)
            return new S2C_RecvAllMail();
        var drop = new Drop { Bubble = new Bubble() };
        foreach (var letter in letters)
        {
            letter.RecvFlag = true;
            player.ClaimedLetters.Add(letter.Index);
            foreach (var attachment in letter.AttachList)
                Add(drop, attachment);
        }
        return new S2C_RecvAllMail { IndexList = { letters.Select(letter => letter.Index) }, Drop = drop };
    }

    /// <summary>Letters that are unread or hold an unclaimed gift are kept.</summary>
    public static S2C_DelAllMail DeleteAll(Player player) =>
        new() { IndexList = { Remove(player, letter => letter is { ReadFlag: true, RecvFlag: true }) } };

    private static Mail Find(Player player, int index) =>
        player.Letters.FirstOrDefault(letter => letter.Index == index) ?? throw new RefusedException(ReturnCode.LetterGone);

    private static List<int> Remove(Player player, Func<Mail, bool> condition)
    {
        var removed = player.Letters.Where(condition).ToList();
        foreach (var letter in removed)
            player.Letters.Remove(letter);
        return removed.ConvertAll(letter => letter.Index);
    }

    private static void Add(Drop drop, MailAttach attachment)
    {
        if (_resources.Contains(attachment.Type))
        {
            drop.Resources[attachment.Type] = drop.Resources.GetValueOrDefault(attachment.Type) + attachment.Num;
        }
        else
        {
            drop.Bubble.Ids.Add(attachment.Id);
            drop.Bubble.Nums.Add(attachment.Num);
        }
    }
}
