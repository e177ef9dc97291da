namespace Hotfix.Game.Modules;

/// <summary>Declares which kind of trigger a class implements. The module finds the classes by it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UniversalTriggerTypeAttribute(TriggerTypeDef triggerType) : Attribute
{
    public TriggerTypeDef GetTriggerType() => triggerType;
}
