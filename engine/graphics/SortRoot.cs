namespace GameEngine;

/// <summary>Marks the object whose ground position sorts all renderers below it on the board.</summary>
public sealed class SortRoot : Component;
