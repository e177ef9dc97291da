namespace GameEngine;

/// <summary>Lays out its children from top to bottom.</summary>
public class Column() : LineGroup(along: 1);
