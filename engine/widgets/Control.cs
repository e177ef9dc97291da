namespace GameEngine;

/// <summary>Something that the player operates. It takes touches with its picture or, without one, with its whole rectangle.</summary>
public abstract class Control : Component, ITouchArea
{
    [Field]
    private bool _interactable = true;

    /// <summary>One that is not still keeps touches from what lies behind.</summary>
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
