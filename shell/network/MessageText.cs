using System.Text.RegularExpressions;
using Google.Protobuf;

namespace Game.Network;

/// <summary>Formats a message for the log lazily, with its credentials masked.</summary>
internal readonly partial struct MessageText(IMessage message, bool sizeOnly = false)
{
    /// <summary>Larger messages, such as a whole scene, are logged by size only, because formatting them is expensive.</summary>
    private const int LongestInBytes = 4096;

    public override string ToString()
    {
        int size = message.CalculateSize();
        return sizeOnly || size > LongestInBytes ? $"({size} bytes)" : Secret().Replace(JsonFormatter.Default.Format(message), "$1\"***\"");
    }

    [GeneratedRegex(
        @"(""(?:session|ptSession|accountSession|accountGameSession|token|machineId|authCode|phone|ptUid|orderData|receipt)"": )""(?:[^""\\]|\\.)*"""
    )]
    private static partial Regex Secret();
}
