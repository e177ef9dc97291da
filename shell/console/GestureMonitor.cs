/*
 * Polls the input for two ways to reach the console. Presses are queued with their time and
 * quadrant. CompletesGesture then compares the queue with the required sequence.
 */
using System.Numerics;
using GameEngine;

namespace Game.Development;

/// <summary>Opens the console after a quick sequence of clicks in the screen's quadrants. The key above Tab also toggles it.</summary>
public sealed class GestureMonitor : Component, IUpdated
{
    private readonly record struct TouchContext(double Time, int Quadrant);

    private readonly Queue<TouchContext> _touches = new();

    /// <summary>See <see cref="GameSettings.touchQuadrantRequired"/>.</summary>
    public IReadOnlyList<int> TouchQuadrantRequired { get; set; } = [];

    public void Update()
    {
        var input = GameLoop.Current.Input;
        if (input.WasPressed && CompletesGesture(input.Position))
            Console.Open();
        if (!input.WasKeyPressed(Key.BackQuote))
            return;
        if (Console.IsOpen)
            Console.Close();
        else
            Console.Open();
    }

    private bool CompletesGesture(Vector2 position)
    {
        double now = GameLoop.Current.Clock.RealTime;
        // On a screen of 1000 by 600, (100, 100) gives 1 + 0 = 1 and (700, 400) gives 2 + 2 = 4.
        _touches.Enqueue(new(now, (position.X < ScreenSize.Width / 2 ? 1 : 2) + (position.Y < ScreenSize.Height / 2 ? 0 : 2)));
        // Keeps only as many presses as the sequence needs, so older ones cannot spoil it. An
        // empty sequence empties the queue, and TryPeek then fails.
        while (_touches.Count > TouchQuadrantRequired.Count)
            _touches.Dequeue();
        return _touches.TryPeek(out var first)
            && now - first.Time <= ConsoleSetting.TouchTimeTotal
            && _touches.Select(static touch => touch.Quadrant).SequenceEqual(TouchQuadrantRequired);
    }
}
