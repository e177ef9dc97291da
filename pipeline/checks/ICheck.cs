namespace ContentBuild.Checks;

/// <summary>Rules about the tables that belong together. The build runs every class of this kind: a new one is only a new file.</summary>
internal interface ICheck
{
    void Run(GameData game, Report report);
}
