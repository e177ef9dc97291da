namespace GameEngine;

// The interfaces of pointer handlers. An event goes to the hit object or its nearest ancestor that handles its kind, and there to every
// component that does.

/// <summary>A finger or the left button went down here.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The press that began here has ended, wherever it was released, or has become another object's drag.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Pressed and released here, without a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>A press has begun that may become a drag of this object.</summary>
public interface IPossibleDrag
{
    void OnPossibleDrag(PointerEvent e);
}

/// <summary>The first movement of a drag. The object must also have an <see cref="IDrag"/> to receive drags.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>A movement of a drag. The drag stays with this object until the release.</summary>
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
