namespace Hotfix.Game.Modules;

/// <summary>A bonus that the team's skills give, such as shorter cooking.</summary>
public sealed class HeroAttributeCount
{
    /// <summary>0 while no skill grants the bonus.</summary>
    public NpcAttributeType AttributeType { get; private set; }

    /// <summary>In thousandths.</summary>
    public int AttributeUp { get; private set; }

    /// <summary>In percent.</summary>
    public float AttributeUpFloat => AttributeUp * .1f;

    public void SetAttribute(NpcAttributeType type, int up) => (AttributeType, AttributeUp) = (type, up);

    /// <summary>A duration in seconds, shortened by this bonus.</summary>
    public int GetSubTime(int countdownTime) => Math.Max(0, (int)MathF.Round((1 - AttributeUpFloat * .01f) * countdownTime));
}
