namespace Hotfix.Game.Modules;

/// <summary>How much the skills of all heroes together improve something. It counts from 1 on; the other number is in percent.</summary>
public sealed record HeroAttributeCount(NpcAttributeType AttributeType, int AttributeUp, float AttributeUpFloat)
{
    /// <summary>Seconds that are left of a wait.</summary>
    public int GetSubTime(int seconds) => Math.Max(0, (int)MathF.Round((1 - AttributeUpFloat * .01f) * seconds));
}
