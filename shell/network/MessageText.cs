using System.Text.RegularExpressions;
using Google.Protobuf;

namespace Game.Network;

/// <summary>A message for the log: put into words only when a line is written, and without what opens an account.</summary>
internal readonly partial struct MessageText(IMessage message, bool sizeOnly = false)
{
    /// <summary>A whole island would cost more time and memory than its line is worth.</summary>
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
