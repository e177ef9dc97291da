using System.Diagnostics;
using System.Reflection;
using System.Text;

namespace Ostrel.Core.Loggers;

/// <summary>Stacks in words.</summary>
public static class StackTraceUtility
{
    public static string ExtractStackTrace() => ExtractFormattedStackTrace(new StackTrace(1, true));

    /// <summary>The innermost cause, and the stacks from there up to this call.</summary>
    public static string ExtractStringFromException(Exception exception)
    {
        ArgumentNullException.ThrowIfNull(exception);
        string message = "",
            stack = "";
        for (Exception? at = exception; at != null; at = at.InnerException)
        {
            if (at != exception)
                stack = $"Rethrow as {message}\n{stack}";
            message = string.IsNullOrWhiteSpace(at.Message) ? at.GetType().Name : $"{at.GetType().Name}: {at.Message}";
            stack = stack.Length == 0 ? at.StackTrace ?? "" : $"{at.StackTrace}\n{stack}";
        }
        return $"{message}\n{stack}\n{ExtractFormattedStackTrace(new StackTrace(1, true))}";
    }

    /// <summary>One frame a line, from the given frame on.</summary>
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
                text.Append(" (at ").Append(file).Append(':').Append(frame.GetFileLineNumber()).Append(')');
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>
    /// The method as someone wrote it. The compiler moves lambdas and the rest of an awaiting method into classes of its own:
    /// <c>Shop.&lt;&lt;Open&gt;b__0&gt;d.MoveNext</c> means <c>Shop.Open</c>.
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
}
