/*
 * Describes the states from which random play starts: the options for the game, and an Arrange
 * step that works on the game itself. All holds one stage per file of the folder in MONKEY_FROM
 * or, without that variable, a new player and four levels built by At.
 */
using Hotfix.Common.Constant;

namespace Tests.Players.Monkey;

internal sealed record MonkeyStage(string Name, GameOptions Options, Action<WholeGame> Arrange)
{
    /// <summary>
    /// Must stand above All, whose initializer reads it: static fields are set in the order of the
    /// text.
    /// </summary>
    private static readonly GameOptions _all = new()
    {
        Lessons = true,
        Tasks = true,
        Spirits = true,
        Festivals = true,
        Gifts = true,
    };
    private static readonly int[] _areas = [102, 103, 104, 105, 106, 107, 108, 109, 1010, 1011, 1012, 1013, 1014, 1015, 1016];

    public static readonly MonkeyStage[] All = Environment.GetEnvironmentVariable("MONKEY_FROM") is { } folder
        ?
        [
            .. Directory
                .GetFiles(folder)
                .Order()
                .Select(file => new MonkeyStage(Path.GetFileName(file), _all with { From = new(file) }, _ => { })),
        ]
        : [new("new player", _all, _ => { }), At(4, 3), At(7, 6), At(11, 11), At(18, 15)];

    private static MonkeyStage At(int level, int areas) =>
        new(
            $"level {level}",
            _all with
            {
                Level = level,
                Saved = s =>
                {
                    Given.LessonsDone(s);
                    Given.FirstTasks(s, false);
                    s.GuideIds.Remove(11);
                    foreach (var t in Enum.GetValues<UiBlockType>())
                        s.UnlockFuncs[(int)t] = true;
                },
            },
            game =>
            {
                // At(4, 3) opens 102, 103 and 104; At(18, 15) opens the whole list.
                game.Given.OpenAreas(_areas.Take(areas));
                if (level > 6)
                    game.Given.Item(1171003);
            }
        );
}
