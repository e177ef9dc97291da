namespace ContentBuild.Checks;

/// <summary>A group of related rules about the tables. The build finds and runs every implementation by reflection.</summary>
internal interface ICheck
{
    void Run(GameData game, Report report);
}
