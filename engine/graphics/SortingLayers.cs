namespace GameEngine;

/// <summary>The layers of the board from back to front. The board's canvases share them with its pictures.</summary>
public static class SortingLayers
{
    public const string Default = "Default",
        Goods = "Goods",
        Object = "Object",
        ObjectHigh = "ObjectHigh",
        Operation = "Operation",
        FloatUIObject = "FloatUIObject";

    private static readonly string[] _backToFront = [Default, Goods, Object, ObjectHigh, Operation, FloatUIObject];

    public static int IndexOf(string name)
    {
        int index = Array.IndexOf(_backToFront, name);
        if (index >= 0)
            return index;
        EngineLog.Warning($"There is no sorting layer \"{name}\"; {Default} is taken.");
        return 0;
    }
}
