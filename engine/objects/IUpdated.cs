namespace GameEngine;

/// <summary>A component that is called once in every frame while it is enabled and active.</summary>
public interface IUpdated
{
    void Update();
}
