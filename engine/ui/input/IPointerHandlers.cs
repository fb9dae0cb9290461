namespace Engine;

/// <summary>What all pointer interfaces have in common; an element with one of them is not air to taps.</summary>
public interface IPointerHandler;

/// <summary>Something that can be switched off: then it is air to taps, and what lies below gets them.</summary>
public interface IControl : IPointerHandler
{
    bool Interactable { get; set; }
}

/// <summary>Sees a press; the release will come to the same element.</summary>
public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Sees the release of a press that it saw, wherever that ends, or its loss to a drag.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Sees a press and a release on the same element without a drag in between.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>Sees the mouse come over it or something in it.</summary>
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

/// <summary>Sees each move of a drag. What also sees the press gets it from the first pixel on.</summary>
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
