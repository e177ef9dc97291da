using System.Globalization;
using GameEngine;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

public static class ExpBookUtil
{
    private const string BookId = "ExpId";
    private const char SplitChar = '|';

    public static ResourcesConf_ExpBook_Record? GetRecordByBookId(int bookId)
    {
        if (GameTables.Reader.TryGetRecord<ResourcesConf_ExpBook_Record>(BookId, bookId, out var row))
            return row;
        EngineLog.Error($"Cannot find {nameof(ResourcesConf_ExpBook_Record)} by ExpId: {bookId}");
        return null;
    }

    /// <summary>Returns the experience that a book gives a hero, including the bonus for the heroes that it favours.</summary>
    public static int GetBookExp(int npcId, int bookId)
    {
        if (GetRecordByBookId(bookId) is not { } book)
            return 0;
        return IsExpUp(npcId.ToString(CultureInfo.InvariantCulture), book.Npc) ? book.Exp + book.ExpUp : book.Exp;
    }

    /// <summary>Whether a list like "3|7" names the hero.</summary>
    public static bool IsExpUp(string npcId, string npcStr) => npcStr.Split(SplitChar).Contains(npcId);
}
