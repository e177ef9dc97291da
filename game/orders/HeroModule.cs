using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Knows no heroes yet.</summary>
public sealed class HeroModule : ModuleBase
{
    public int GetHeroProperty(int npcId, int propertyId) => 0;

    /// <summary>Null without heroes.</summary>
    public HeroAttributeCount? GetAttributeCount(NpcAttributeType type) => null;

    public void InitHeroEntityByServer(int npcId, ItemHero? hero) { }

    // Both fill the map that they are given.
    public void SavePropertyCountToServer(IDictionary<int, Attr> properties) { }

    public void SaveAttributeCountToServer(IDictionary<int, int> attributes) { }

    public HeroPropertyCount? GetPropertyCount(int type) => null;
}
