namespace Hotfix.Game.UI.Plot;

/// <summary>Makes a class the node for the rows with this NodeType. It needs a constructor that takes the contexts and the row.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PlotNodeTypeAttribute(int typeId) : Attribute
{
    public int GetTypeId() => typeId;
}
