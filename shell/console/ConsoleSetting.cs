namespace Game.Development;

public static class ConsoleSetting
{
    /// <summary>Seconds for which the notice shows each error.</summary>
    public const float NotifierDisplayDuration = 3;

    /// <summary>The longest time in seconds between the first and last click of <see cref="GameSettings.touchQuadrantRequired"/>.</summary>
    public const float TouchTimeTotal = 2;
}
