namespace GameEngine;

/// <summary>Marks the object whose place on the ground says what lies in front of what, for all that is drawn below it.</summary>
public sealed class SortRoot : Component;
