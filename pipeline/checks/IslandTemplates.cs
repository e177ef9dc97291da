using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.PayConf;
using XlsxConvert.Auto.SceneConf;
using XlsxConvert.Auto.ViceIsland;

namespace ContentBuild.Checks;

/// <summary>
/// Checks that an island's template has an object for each statue and area sign, and that each fog is centred on its cells.
/// </summary>
internal sealed class IslandTemplates : ICheck
{
    private const string ActivityIsland = "ActivityScene";
    private const float Tolerance = 0.05f;

    /// <summary>From the left corner of a cell to that of the next one in x and in y.</summary>
    private static readonly Vector2 _nextX = new(1.385f, 0.8f);
    private static readonly Vector2 _nextY = new(1.385f, -0.8f);

    public void Run(GameData game, Report report)
    {
        var islets = game.Rows<PayConf_Islands_Record>().Select(row => row.AreaId).ToHashSet();
        foreach (var island in game.Islands.Values)
        {
            string path = Path.Combine(game.ContentFolder, "Scenes", island.ScenePath);
            if (!File.Exists(path))
                continue; // the Files check reports it
            var places = XDocument.Load(path).Descendants().ToLookup(element => element.Attribute("name")?.Value);
            var origin = places["Origin"].Select(Position).FirstOrDefault();
            foreach (var area in game.Areas.Values.Where(area => area.Scene == island.Scene && !StartAreas.IsStart(area)))
            {
                report.Require(area.Resource != "", area, nameof(area.Resource), "what is closed needs fog");
                string name = PlaceOf(area, island);
                var place = places[name].FirstOrDefault();
                report.Require(place != null, area, nameof(area.Area), $"{island.ScenePath} has no object {name}");
                if (place == null)
                    continue;
                var middle = origin + Middle(game.Cells[area.Area].ToList()) - FogShift(game, area);
                report.Require(
                    Vector2.Distance(Position(place), middle) < Tolerance,
                    area,
                    nameof(area.Area),
                    FormattableString.Invariant(
                        $"{name} in {island.ScenePath} should lie at {middle.X:0.##} {middle.Y:0.##}, so that its fog is in the middle of its cells"
                    )
                );
                report.Require(
                    !islets.Contains(area.Area) || place.Elements().Any(child => child.Attribute("name")?.Value == "Pos"),
                    area,
                    nameof(area.Area),
                    $"{name} of {island.ScenePath} needs a child Pos for the offer"
                );
            }

            if (island.Scene == GameData.MurmurIsle)
                RequireStatues(game, places, report);
        }
    }

    private static void RequireStatues(GameData game, ILookup<string?, XElement> places, Report report)
    {
        foreach (var statue in game.Rows<ViceIsland_Statue_Record>())
        {
            var behaviour = places[$"Artwork-{statue.Id}"].Descendants("ArtworkBehaviour").FirstOrDefault();
            report.Require(
                behaviour != null,
                statue,
                nameof(statue.Id),
                $"the island has no object Artwork-{statue.Id} with an ArtworkBehaviour"
            );
            report.Require(
                behaviour?.Attribute("taskId")?.Value == statue.Task.ToString(CultureInfo.InvariantCulture),
                statue,
                nameof(statue.Task),
                "the statue on the island carries another task"
            );
            report.Require(
                game.Areas.GetValueOrDefault(statue.Area)?.Scene == GameData.MurmurIsle,
                statue,
                nameof(statue.Area),
                "a statue comes with an area of Murmur Isle"
            );
        }
    }

    /// <summary>The name of an area's object. On festival islands it is the area id without the leading scene id.</summary>
    private static string PlaceOf(FogConf_Fog_Record area, SceneConf_Scene_Record island)
    {
        string number = area.Area.ToString(CultureInfo.InvariantCulture);
        return island.Class == ActivityIsland ? number[island.Scene.ToString(CultureInfo.InvariantCulture).Length..] : $"Fog-{number}";
    }

    /// <summary>The offset by which a fog's template recentres its picture when the sign is placed off the middle of the area.</summary>
    private static Vector2 FogShift(GameData game, FogConf_Fog_Record area)
    {
        string path = Path.Combine(game.ContentFolder, "Scenes", area.Resource);
        var children = File.Exists(path) ? XDocument.Load(path).Root!.Elements() : [];
        return children.Where(child => child.Attribute("name")?.Value == "Fog").Select(Position).FirstOrDefault();
    }

    private static Vector2 Position(XElement place)
    {
        float[] numbers = (place.Attribute("pos")?.Value ?? "")
            .Split(' ')
            .Select(text => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0)
            .ToArray();
        return numbers is [var x, var y] ? new Vector2(x, y) : Vector2.Zero;
    }

    private static Vector2 Middle(List<FogConf_Tile_Record> cells)
    {
        var sum = Vector2.Zero;
        foreach (var cell in cells)
            sum += cell.PosX * _nextX + cell.PosY * _nextY;
        return sum / cells.Count + (_nextX + _nextY) / 2;
    }
}
