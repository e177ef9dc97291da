using Google.Protobuf;

namespace Hotfix.Common.Utils;

public static class JsonUtils
{
    private static readonly JsonFormatter _formatter = new(
        JsonFormatter.Settings.Default.WithFormatDefaultValues(true).WithIndentation("    ")
    );

    /// <summary>For logs: every field on a line of its own, also those that are not set.</summary>
    public static string PrettyPrint(IMessage message) => _formatter.Format(message);
}
