namespace GameEngine;

/// <summary>Children one below the other.</summary>
public class Column() : LineGroup(along: 1);
