using System.Diagnostics;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

/// <summary>Prints when each level, area, task and islander was reached and with how much light and money, and a line of figures after each session.</summary>
internal sealed class Diary(Keeper keeper, TextWriter output)
{
    private readonly Stopwatch _realTime = Stopwatch.StartNew();
    private readonly HashSet<string> _reached = [];

    /// <summary>The light of the main island when the player last saw it.</summary>
    private (int Held, int InWands) _light;

    /// <summary>Time of the sessions in which there was nothing to do.</summary>
    public TimeSpan Idle { get; set; }

    private WholeGame Game => keeper.Game;

    private string Stock => $"{_light.Held} light and {_light.InWands} in wands, {Game.Player.Gold} coins";

    public void Write(string line)
    {
        var now = Game.World.Time.Now;
        var played = Sessions.PlayedUntil(now);
        output.WriteLine($"day {Sessions.DayOf(now), 2} {now:HH:mm:ss}  played {(int)played.TotalHours, 2}:{played.Minutes:00}  {line}");
    }

    /// <summary>Notes what has been reached since the last call.</summary>
    public void Update(bool isSilent = false)
    {
        if (keeper.Sight.IsOnMainIsland)
            _light = (Game.Island.CurrentKey, keeper.Sight.LightInWands);
        foreach (string reached in Reached())
            if (_reached.Add(reached) && !isSilent)
                Write($"{reached} ({Stock})");
    }

    public void WriteFigures()
    {
        int tasks = Game.Module<MainTaskModule>().GetCurTasks().Values.Count(task => task.State == TaskState.Received);
        long textureBytes = ((GameEngine.HeadlessGraphics)Game.World.Graphics).Textures.Values.Sum(size => 4L * size.Width * size.Height);
        Write(
            $"-- {tasks} tasks, {Game.Items.Count} items, {keeper.Sight.FreeCells} free cells, {Stock}, {Game.Player.Diamond} diamonds, "
                + $"{keeper.Hand.Actions} actions, {Idle.TotalMinutes:0} min idle; heap {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB, textures {textureBytes >> 20} MB; "
                + $"{_realTime.Elapsed.TotalSeconds:0} s real time"
        );
    }

    private IEnumerable<string> Reached()
    {
        int sceneId = Game.Island.CurrentSceneId;
        yield return sceneId == SceneDef.MainSceneId
            ? $"level {Game.Island.CurrentLevel}"
            : $"level {Game.Island.CurrentLevel} of island {sceneId}";
        foreach (var area in Game.Module<AreaModule>().GetAreas(AreaType.All).Where(area => area.State == AreaState.Activated))
            yield return $"area {area.Id}";
        foreach (var task in Game.Module<MainTaskModule>().GetCurTasks().Values.Where(task => task.State == TaskState.Received))
            yield return $"task {task.Info.Id}";
        foreach (var item in keeper.Sight.OfType(GoodsTypeDef.Character, GoodsTypeDef.Castle))
            yield return GoodsUtils.GetGoodsName(item.GoodsId);
        foreach (var festival in Game.Module<ActivityModule>().ActDic.Values.Where(festival => festival.HasTrack))
        foreach (int step in festival.RecvProgresses.Keys)
            yield return $"prize {step + 1} of {festival.AwardList.Count}: {LocalizationUtils.GetLocalizedText(festival.Name)}";
        if (sceneId != SceneDef.MysterySceneId)
            yield break;
        foreach (var hall in keeper.Sight.OfType(GoodsTypeDef.Exhibition))
            yield return $"level {hall.GetIntProperty(GoodsPropertyType.ExhibitionLevel)} of the Star Hall";
        var titles = Game.Module<TitleModule>();
        foreach (int title in titles.GetAllTitles().Where(titles.IsTitleActivate))
            yield return $"title {title}";
        if (Game.Module<SceneFinallyModule>().GetSceneFinally())
            yield return "Moon Garden";
    }
}
