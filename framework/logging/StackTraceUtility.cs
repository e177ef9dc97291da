using System.Diagnostics;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Ostrel.Core.Loggers;

/// <summary>Formats stack traces for the log.</summary>
public static partial class StackTraceUtility
{
    private static readonly string[] _runtimeFrames =
    [
        "(wrapper managed-to-native)",
        "(wrapper delegate-invoke)",
        "at <0x00000> <unknown method>",
    ];
    private static string _projectFolder = "";

    /// <summary>Sets the prefix that is cut from file names in stack traces.</summary>
    public static void SetProjectFolder(string folder) => _projectFolder = folder.Replace('\\', '/');

    public static string ExtractStackTrace() => ExtractFormattedStackTrace(new StackTrace(1, true));

    /// <summary>Returns the innermost exception's message, followed by the stack traces from there up to this call.</summary>
    public static string ExtractStringFromException(Exception exception)
    {
        if (exception == null)
            throw new ArgumentException("ExtractStringFromExceptionInternal called with null exception");
        string message = "",
            stack = "";
        for (var at = exception; at != null; at = at.InnerException)
        {
            if (at != exception)
                stack = $"Rethrow as {message}\n{stack}";
            message = string.IsNullOrWhiteSpace(at.Message) ? at.GetType().Name : $"{at.GetType().Name}: {at.Message}";
            stack = stack.Length == 0 ? at.StackTrace ?? "" : $"{at.StackTrace}\n{stack}";
        }
        return $"{message}\n{stack}\n{ExtractFormattedStackTrace(new StackTrace(1, true))}";
    }

    /// <summary>Converts a runtime's stack trace to the log's format: one frame per line, without addresses and wrapper frames.</summary>
    /// <param name="stripEngineInternalInformation">Keeps only the last of each run of frames of the runtime and the engine, without its file.</param>
    public static string PostprocessStacktrace(string? oldString, bool stripEngineInternalInformation)
    {
        var text = new StringBuilder();
        string[] lines = (oldString ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].StartsWith("in (unmanaged)", StringComparison.Ordinal) || _runtimeFrames.Any(lines[i].Contains))
                continue;
            string line = Tidy(lines[i]);
            if (stripEngineInternalInformation && lines[i] is ['[', .., ']'])
                continue;
            if (stripEngineInternalInformation && i + 1 < lines.Length && IsSystemStacktraceType(line))
            {
                if (IsSystemStacktraceType(Tidy(lines[i + 1])))
                    continue;
                line = line.Split(" (at")[0];
            }
            text.Append(line).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>Formats one frame per line, starting at frame <paramref name="first"/>.</summary>
    internal static string ExtractFormattedStackTrace(StackTrace stackTrace, int first = 0)
    {
        var text = new StringBuilder(255);
        foreach (var frame in stackTrace.GetFrames().Skip(first))
        {
            var method = frame.GetMethod();
            if (FindSource(method) is not ({ } type, var name))
                continue;
            if (!string.IsNullOrEmpty(type.Namespace))
                text.Append(type.Namespace).Append('.');
            text.Append(type.Name).Append(':').Append(name).Append('(');
            text.AppendJoin(", ", method!.GetParameters().Select(parameter => parameter.ParameterType.Name)).Append(')');
            if (frame.GetFileName() is { } file)
                text.Append(" (at ").Append(WithoutProjectFolder(file)).Append(':').Append(frame.GetFileLineNumber()).Append(')');
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>
    /// Returns the class and method name as they appear in the source. The compiler moves lambdas and async methods into generated
    /// classes: <c>Shop.&lt;&lt;Open&gt;b__0&gt;d.MoveNext</c> means <c>Shop.Open</c>.
    /// </summary>
    internal static (Type? Type, string? Name) FindSource(MethodBase? method)
    {
        if (method == null)
            return default;
        string name = WrittenName(method.Name) ?? method.Name;
        var type = method.ReflectedType;
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<'))
        {
            name = WrittenName(type.Name) ?? name;
            type = outer;
        }
        return (type, name);
    }

    private static string? WrittenName(string generated)
    {
        var name = generated.AsSpan().TrimStart('<');
        int end = name.IndexOf('>');
        return name.Length < generated.Length && end > 0 ? name[..end].ToString() : null;
    }

    private static bool IsSystemStacktraceType(string name) =>
        name.StartsWith("System.", StringComparison.Ordinal) || name.StartsWith("GameEngine.", StringComparison.Ordinal);

    private static string Tidy(string line)
    {
        if (line.StartsWith("at ", StringComparison.Ordinal))
            line = line[3..];
        line = WithoutProjectFolder(Address().Replace(line, "", 1).Replace("  in <filename unknown>:0", ""));
        return Place().Replace(line, " (at $1)");
    }

    private static string WithoutProjectFolder(string text)
    {
        text = text.Replace('\\', '/');
        return _projectFolder.Length > 0 ? text.Replace(_projectFolder, "") : text;
    }

    [GeneratedRegex(@"\[0x[^\]]*\]")]
    private static partial Regex Address();

    [GeneratedRegex(@"(?<=\)) +in (.*)$")]
    private static partial Regex Place();
}
