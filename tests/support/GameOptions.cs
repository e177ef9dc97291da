using System.Collections;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Clientproto;
using Game;
using Game.Common;
using GameEngine;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Platform;
using XlsxConvert.Auto.FunctionConf;

namespace Tests;

/// <summary>How a <see cref="WholeGame"/> differs from the shipped game at the first start of a new player.</summary>
public sealed record GameOptions
{
    private static readonly Lazy<ContentPack> _shipped = new(() => ContentPack.Open(BuiltContent.Folder));

    /// <summary>The game as it is shipped: nothing is switched off.</summary>
    public static GameOptions Everything =>
        new()
        {
            Lessons = true,
            Tasks = true,
            Spirits = true,
            Festivals = true,
            Gifts = true,
        };

    public int Seed { get; init; } = 1;
    public DateTimeOffset Start { get; init; } = new(2026, 5, 6, 12, 0, 0, TimeSpan.Zero);
    public LanguageType Language { get; init; } = LanguageType.English;

    /// <summary>False: the player has had all lessons and hints before.</summary>
    public bool Lessons { get; init; }

    /// <summary>
    /// For a player who has had the lessons. False: he has his first task, and those of areas, islanders and levels are done, so that they open no
    /// windows. True: all but the tasks of the lessons are still to come.
    /// </summary>
    public bool Tasks { get; init; }

    /// <summary>False: no spirits come, so that none flies in front of what a test taps.</summary>
    public bool Spirits { get; init; }

    /// <summary>False: no festival opens, neither at a level nor by the server's calendar.</summary>
    public bool Festivals { get; init; }

    /// <summary>False: no gift pack is offered, nor a daily one.</summary>
    public bool Gifts { get; init; }

    /// <summary>The level of the main island in the saved state. Nothing that earlier level-ups hand out comes with it.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Changes the state that the server has before the first login; its scene is the main island.</summary>
    public Action<SetData>? Saved { get; init; }

    /// <summary>The game goes on from this one, at the time at which it was left. Nothing is arranged in it but <see cref="Saved"/>.</summary>
    public SavedGame? From { get; init; }

    /// <summary>False: every start stops at the title screen.</summary>
    public bool PressesPlay { get; init; } = true;

    /// <summary>True: the constructor returns as soon as the splash is shown, and the server's state is not arranged.</summary>
    public bool StopsAtSplash { get; init; }

    /// <summary>True: store and videos ask with the program's panels, not <see cref="WholeGame.Choice"/>.</summary>
    public bool AsksPlayer { get; init; }

    /// <summary>Puts others in the place of some outside services, at every start.</summary>
    public Func<OutsideServices, OutsideServices>? Services { get; init; }

    /// <summary>What the device remembers before the first start.</summary>
    public Dictionary<string, string> Preferences { get; init; } = [];

    /// <summary>Gives the graphics for each start, such as those of a real window. No picture can be saved then.</summary>
    public Func<IGraphics>? Graphics { get; init; }

    /// <summary>Runs one frame of so many seconds; the benchmark paces and times it.</summary>
    public Action<GameLoop, float> RunFrame { get; init; } = static (loop, seconds) => loop.Step(seconds);

    public ContentPack Content { get; init; } = _shipped.Value;

    /// <summary>Other values in GameConfig.json, such as <c>new { release = 0 }</c>.</summary>
    public GameOptions WithConfig(object values) => WithJson("Game/GameConfig.json", values);

    /// <summary>Other top-level values in a JSON file below content/.</summary>
    public GameOptions WithJson(string file, object values)
    {
        string path = Content.Files.Single(path => path.EndsWith(file, StringComparison.Ordinal));
        var json = JsonNode.Parse(Content.Read(path).Span)!;
        foreach (var (key, value) in JsonSerializer.SerializeToNode(values)!.AsObject())
            json[key] = value?.DeepClone();
        return this with { Content = Content.With(path, Encoding.UTF8.GetBytes(json.ToJsonString())) };
    }

    /// <summary>Other values in rows of a table, for game and server. The columns that rows are looked up by must stay.</summary>
    public GameOptions WithRows<TRow>(Func<TRow, bool> which, Action<TRow> change)
    {
        var tableType = typeof(TRow).Assembly.GetType(typeof(TRow).FullName![..^"_Record".Length])!;
        string path = $"{GameApp.ConfigsPath}/{tableType.Name}.dat.pb.bytes";
        var table = (IMessage)Activator.CreateInstance(tableType)!;
        table.MergeFrom(Content.Read(path).Span);
        var rows = ((IList)tableType.GetProperty("Data")!.GetValue(table)!).Cast<TRow>().Where(which).ToList();
        Assert.NotEmpty(rows);
        rows.ForEach(change);
        return this with { Content = Content.With(path, table.ToByteArray()) };
    }

    /// <summary>These options with the spirits' levels out of reach, unless <see cref="Spirits"/> asks for them.</summary>
    public GameOptions WithSpiritsAsAsked() =>
        Spirits ? this : WithFunction(FunctionIdDef.SpiritOccLevel, 9999).WithFunction(FunctionIdDef.MysterySpiritOccLevel, 9999);

    /// <summary>Another value in FunctionConf_Func.csv.</summary>
    public GameOptions WithFunction(int id, object value) =>
        WithRows<FunctionConf_Func_Record>(row => row.Id == id, row => row.Val = value.ToString());
}
