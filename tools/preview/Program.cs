using Preview;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 1;
}
using var studio = new Studio(options);
studio.Draw();
Console.WriteLine($"{options.Output}: {options.Templates.Count} template(s), {studio.Problems.Count} problem(s)");
foreach (string problem in studio.Problems)
    Console.WriteLine("  " + problem);
return studio.Problems.Count == 0 ? 0 : 1;
