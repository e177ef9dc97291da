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

    /// <summary>When false, all lessons and hints count as completed.</summary>
    public bool Lessons { get; init; }

    /// <summary>
    /// Applies when the lessons are off. When false, the player has the first task, and the tasks for areas, islanders and levels are done,
    /// so that they open no windows. When true, only the lessons' tasks are done.
    /// </summary>
    public bool Tasks { get; init; }

    /// <summary>When false, no spirits appear, so that none covers a test's target.</summary>
    public bool Spirits { get; init; }

    /// <summary>When false, no festival opens, neither by level nor by the server's calendar.</summary>
    public bool Festivals { get; init; }

    /// <summary>When false, no gift packs or daily gifts are offered.</summary>
    public bool Gifts { get; init; }

    /// <summary>The level of the main island in the saved state, without the rewards of earlier level-ups.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Changes the state that the server has before the first login; its scene is the main island.</summary>
    public Action<SetData>? Saved { get; init; }

    /// <summary>A saved game to continue, at the time at which it was closed. Only <see cref="Saved"/> is applied to it.</summary>
    public SavedGame? From { get; init; }

    /// <summary>When false, every start stops at the title screen.</summary>
    public bool PressesPlay { get; init; } = true;

    /// <summary>
    /// When true, the constructor returns as soon as the splash or the message of a failed start is shown, without preparing the server's
    /// state.
    /// </summary>
    public bool StopsAtSplash { get; init; }

    /// <summary>When true, purchases and videos show the game's own panels instead of using <see cref="WholeGame.Choice"/>.</summary>
    public bool AsksPlayer { get; init; }

    /// <summary>Replaces outside services at every start.</summary>
    public Func<OutsideServices, OutsideServices>? Services { get; init; }

    /// <summary>The stored preferences before the first start.</summary>
    public Dictionary<string, string> Preferences { get; init; } = [];

    /// <summary>Creates the graphics backend for each start, such as a real window's. Pictures cannot be saved then.</summary>
    public Func<IGraphics>? Graphics { get; init; }

    /// <summary>Runs one frame of the given length. The benchmark replaces it to pace and time frames.</summary>
    public Action<GameLoop, float> RunFrame { get; init; } = static (loop, seconds) => loop.Step(seconds);

    public ContentPack Content { get; init; } = _shipped.Value;

    /// <summary>Overrides values of GameConfig.json, as in <c>new { release = 0 }</c>.</summary>
    public GameOptions WithConfig(object values) => WithJson("Game/GameConfig.json", values);

    /// <summary>Overrides top-level values of a JSON file below content/.</summary>
    public GameOptions WithJson(string file, object values)
    {
        string path = Content.Files.Single(path => path.EndsWith(file, StringComparison.Ordinal));
        var json = JsonNode.Parse(Content.Read(path).Span)!;
        foreach (var (key, value) in JsonSerializer.SerializeToNode(values)!.AsObject())
            json[key] = value?.DeepClone();
        return WithFile(path, json.ToJsonString());
    }

    /// <summary>Replaces a text file of the built content.</summary>
    public GameOptions WithFile(string path, string text) => this with { Content = Content.With(path, Encoding.UTF8.GetBytes(text)) };

    /// <summary>Changes rows of a table for both game and server. Key columns must not change.</summary>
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

    /// <summary>Raises the spirits' unlock levels out of reach unless <see cref="Spirits"/> is set.</summary>
    public GameOptions WithSpiritsAsAsked() =>
        Spirits ? this : WithFunction(FunctionIdDef.SpiritOccLevel, 9999).WithFunction(FunctionIdDef.MysterySpiritOccLevel, 9999);

    /// <summary>Overrides a value of FunctionConf_Func.csv.</summary>
    public GameOptions WithFunction(int id, object value) =>
        WithRows<FunctionConf_Func_Record>(row => row.Id == id, row => row.Val = value.ToString());
}
