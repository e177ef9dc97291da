namespace Hotfix.Game.Modules;

public enum RecipeType
{
    Normal = 1,
    Advance = 2,
}
