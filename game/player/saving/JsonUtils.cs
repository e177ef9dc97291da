using Google.Protobuf;

namespace Hotfix.Common.Utils;

public static class JsonUtils
{
    public static JsonFormatter.Settings ProtoJsonFormatterSettings { get; } =
        JsonFormatter.Settings.Default.WithFormatDefaultValues(true).WithIndentation("    ");

    public static JsonFormatter ProtoJsonFormatter { get; } = new(ProtoJsonFormatterSettings);

    /// <summary>Formats a message for logs, with one field per line and default values included.</summary>
    public static string PrettyPrint(IMessage message) => ProtoJsonFormatter.Format(message);
}
