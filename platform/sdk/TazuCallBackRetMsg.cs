using System.Globalization;

namespace Tazu;

/// <summary>One result of the SDK, read from a text such as "errorCode=6&amp;paramString=...".</summary>
public readonly record struct TazuCallBackRetMsg(int ErrorCode, string? Msg)
{
    /// <summary>The message may itself hold "&amp;" and "=".</summary>
    /// <exception cref="FormatException">The code is no number.</exception>
    public static TazuCallBackRetMsg Parse(string text)
    {
        int end = text.IndexOf('&');
        string? code = AfterEquals(end < 0 ? text : text[..end]);
        return new(code == null ? 0 : int.Parse(code, CultureInfo.InvariantCulture), end < 0 ? null : AfterEquals(text[(end + 1)..]));
    }

    public override string ToString() => $"errorCode={ErrorCode}" + (string.IsNullOrEmpty(Msg) ? "" : $"&paramString={Msg}");

    private static string? AfterEquals(string part) => part.IndexOf('=') is var at and >= 0 ? part[(at + 1)..] : null;
}
