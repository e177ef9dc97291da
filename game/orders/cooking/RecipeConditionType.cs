namespace Hotfix.Game.Modules;

/// <summary>Which level unlocks a recipe.</summary>
public enum RecipeConditionType
{
    /// <summary>The level of the main island.</summary>
    SceneLevel = 1,

    /// <summary>The team's level in cooking.</summary>
    CookingLevel = 2,
}
