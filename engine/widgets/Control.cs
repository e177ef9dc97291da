namespace GameEngine;

/// <summary>The base of interactive widgets. It receives touches on its graphic or, without one, on its whole rectangle.</summary>
public abstract class Control : Component, ITouchArea
{
    [Field]
    private bool _interactable = true;

    /// <summary>A control that is not interactable still blocks touches.</summary>
    public bool Interactable
    {
        get => _interactable;
        set => _interactable = value;
    }

    bool ITouchArea.TakesTouches => true;

    protected override void OnAwake()
    {
        if (GetComponent<Graphic>() is { } picture)
            picture.TakesTouches = true;
    }
}
