namespace Hotfix.Game.Modules;

/// <summary>Knows no heroes yet.</summary>
public sealed class HeroModule : ModuleBase
{
    public int GetHeroProperty(int npcId, int propertyId) => 0;
}
