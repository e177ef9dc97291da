namespace GameEngine;

/// <summary>A component that is called once, right before its first frame.</summary>
public interface IStarted
{
    void Start();
}
