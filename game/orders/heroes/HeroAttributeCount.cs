namespace Hotfix.Game.Modules;

/// <summary>A bonus that the team's skills give, such as shorter cooking.</summary>
public sealed class HeroAttributeCount
{
    /// <summary>0 while nothing grants it.</summary>
    public NpcAttributeType AttributeType { get; private set; }

    /// <summary>In thousandths.</summary>
    public int AttributeUp { get; private set; }

    /// <summary>In percent.</summary>
    public float AttributeUpFloat => AttributeUp * .1f;

    public void SetAttribute(NpcAttributeType type, int up) => (AttributeType, AttributeUp) = (type, up);

    /// <summary>Seconds that are left of a wait.</summary>
    public int GetSubTime(int countdownTime) => Math.Max(0, (int)MathF.Round((1 - AttributeUpFloat * .01f) * countdownTime));
}
