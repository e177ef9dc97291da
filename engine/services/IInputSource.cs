namespace GameEngine;

/// <summary>The source of mouse, keyboard and window events. The real window and tests fill the same queue.</summary>
public interface IInputSource
{
    /// <summary>Called at the start of each frame.</summary>
    void Poll(InputQueue queue);
}
