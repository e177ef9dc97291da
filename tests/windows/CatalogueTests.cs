/*
 * Runs the whole catalogue of tours once per language and fails with the list of faults found. The
 * English run also gathers the names of opened views from the log and compares them with the view
 * classes found by reflection, so a new view with an asset needs a tour that opens it.
 */
using System.Reflection;
using Game.Common;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.ItemIcon.Views;
using Ostrel.Core.Loggers;

namespace Tests.Windows;

public sealed class CatalogueTests
{
    public static TheoryData<LanguageType> OtherLanguages =>
        [.. Enum.GetValues<LanguageType>().Where(language => language != LanguageType.English)];

    [Fact]
    public void The_tours_open_every_view_and_find_no_fault_in_English()
    {
        // A set that is not null does two things: it makes each tour start its game with the debug
        // log on, and it gives NoteOpenedView somewhere to store names.
        var visit = new Visit(LanguageType.English) { OpenedViews = [] };
        Logger.OnLogReceived += visit.NoteOpenedView;
        try
        {
            Walk(visit);
        }
        finally
        {
            // The event is static, so without this the visit would go on receiving log entries
            // from later tests.
            Logger.OnLogReceived -= visit.NoteOpenedView;
        }
        var missing = typeof(View)
            .Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(UIView)) && type.GetCustomAttribute<AssetAttribute>() != null)
            .Where(type => type != typeof(IIVSimple)) // the icon of a thing of unknown kind, which no table names
            .Where(type => !visit.OpenedViews!.Contains(type.FullName!))
            .Select(type => $"No tour opens {type.Name}.");
        AssertNone([.. visit.Faults, .. missing]);
    }

    [Theory]
    [MemberData(nameof(OtherLanguages))]
    public void The_tours_find_no_fault_in(LanguageType language) => AssertNone([.. Walk(new(language)).Faults]);

    private static Visit Walk(Visit visit)
    {
        foreach (var tour in Catalogue.Tours)
            tour.Run(visit);
        return visit;
    }

    private static void AssertNone(List<string> faults) => Assert.True(faults.Count == 0, string.Join('\n', faults));
}
