namespace Engine;

/// <summary>What all pointer interfaces have in common; an element with one of them is not air to taps.</summary>
public interface IPointerHandler;

/// <summary>Sees a press; the release will come to the same element.</summary>
public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Sees the release of a press that began on it, wherever that ends.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Sees a press and a release on the same element without a drag in between.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>Sees the mouse come over it.</summary>
public interface IPointerEnter : IPointerHandler
{
    void OnPointerEnter(PointerEvent e);
}

/// <summary>Sees the mouse leave it.</summary>
public interface IPointerExit : IPointerHandler
{
    void OnPointerExit(PointerEvent e);
}

/// <summary>Sees the start of a drag.</summary>
public interface IBeginDrag : IPointerHandler
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>Sees each move of a drag.</summary>
public interface IDrag : IPointerHandler
{
    void OnDrag(PointerEvent e);
}

/// <summary>Sees the end of a drag.</summary>
public interface IEndDrag : IPointerHandler
{
    void OnEndDrag(PointerEvent e);
}

/// <summary>Sees the mouse wheel.</summary>
public interface IScroll : IPointerHandler
{
    void OnScroll(PointerEvent e);
}
