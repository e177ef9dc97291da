namespace GameEngine;

/// <summary>Children side by side.</summary>
public class Row() : LineGroup(along: 0);
