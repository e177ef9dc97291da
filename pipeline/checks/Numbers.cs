namespace ContentBuild.Checks;

/// <summary>Checks that no number is negative, except the places of cells.</summary>
internal sealed class Numbers : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var row in game.AllRows)
        {
            foreach (var column in row.Descriptor.Fields.InFieldNumberOrder())
            {
                bool isPlace = column.Name is "PosX" or "PosY";
                report.Require(isPlace || column.Accessor.GetValue(row) is not < 0, row, column.Name, "it cannot be negative");
            }
        }
    }
}
