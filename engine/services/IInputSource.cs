namespace GameEngine;

/// <summary>Mouse, keyboard and window events. A device and a test press a button by the same calls on the queue.</summary>
public interface IInputSource
{
    /// <summary>Called at the start of each frame.</summary>
    void Poll(InputQueue queue);
}
