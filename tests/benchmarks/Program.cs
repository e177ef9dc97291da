/*
 * Chooses by the command line: save a picture, print the compression figures or, with any other
 * arguments, measure two islands and print a table.
 */
using System.Globalization;
using Benchmarks;

if (args is ["picture", var file, .. var options])
{
    Picture.Save(file, options);
    return;
}
if (args is ["compression"])
{
    BlockCompression.Print();
    return;
}
// Their order is the order of the columns, and both are complete before the first row is printed.
Measurement[] found = [Measurement.Of(400), Measurement.Of(2000)];
Print("items on the board", m => $"{m.Items}");
Print("update and drawing calls, median (ms)", m => m.FrameMs.ToString("0.00", CultureInfo.InvariantCulture));
Print("draw calls, board alone", m => $"{m.BoardCalls}");
Print("draw calls, with the home page", m => m.ScreenCalls is { } calls ? $"{calls}" : "-");
Print("bytes allocated in a quiet frame", m => $"{m.Bytes}");
Print("start and opening of the island (ms)", m => m.OpeningMs.ToString("0", CultureInfo.InvariantCulture));

// Names fill 40 characters from the left, values 8 from the right.
void Print(string what, Func<Measurement, string> value) =>
    Console.WriteLine($"{what, -40}{string.Concat(found.Select(m => $"{value(m), 8}"))}");
