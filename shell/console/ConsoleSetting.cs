namespace Game.Development;

public static class ConsoleSetting
{
    /// <summary>Seconds for which the notice shows each error.</summary>
    public const float NotifierDisplayDuration = 3;

    /// <summary>Seconds from the first to the last click of <see cref="GameSettings.touchQuadrantRequired"/>, at most.</summary>
    public const float TouchTimeTotal = 2;
}
