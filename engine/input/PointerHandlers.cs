namespace GameEngine;

// What components implement to hear of touches. An event goes to the nearest object upwards from the hit that handles its kind, and there
// to every component that does.

/// <summary>A finger or the left button went down here.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The press that began here is over, wherever it was released; also when it turned into somebody else's drag.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Pressed and released here, without a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>A press that may become a drag of this object.</summary>
public interface IPossibleDrag
{
    void OnPossibleDrag(PointerEvent e);
}

/// <summary>The first movement of a drag. Only an object that also has an <see cref="IDrag"/> takes drags.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>A movement of the drag. It stays with the object until the release.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}

public interface IWheel
{
    void OnWheel(PointerEvent e);
}
