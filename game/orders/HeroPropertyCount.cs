namespace Hotfix.Game.Modules;

/// <summary>What one property of a hero improves.</summary>
public sealed record HeroPropertyCount(
    int Level,
    int Exp,
    int NextLevelExp,
    HeroAttributeCount? HeroAttribute,
    HeroAttributeCount? HeroAttributeB,
    HeroAttributeCount? HeroAttributeC
);
