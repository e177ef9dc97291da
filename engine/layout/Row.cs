namespace GameEngine;

/// <summary>Lays out its children from left to right.</summary>
public class Row() : LineGroup(along: 0);
