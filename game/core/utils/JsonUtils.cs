using Google.Protobuf;

namespace Hotfix.Common.Utils;

public static class JsonUtils
{
    private static readonly JsonFormatter _formatter = new(
        JsonFormatter.Settings.Default.WithFormatDefaultValues(true).WithIndentation("    ")
    );

    /// <summary>Formats a message for logs, with one field per line and default values included.</summary>
    public static string PrettyPrint(IMessage message) => _formatter.Format(message);
}
