namespace Engine;

/// <summary>The base of all pointer interfaces. An element with one of them takes taps instead of letting them through.</summary>
public interface IPointerHandler;

/// <summary>A handler that can be switched off. Taps then pass through, unless a graphic there has <see cref="Graphic.CatchesTaps"/>.</summary>
public interface IControl : IPointerHandler
{
    bool Interactable { get; set; }
}

/// <summary>Gets presses. The release goes to the same element.</summary>
public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Called when a press on the element is released anywhere, or when the press becomes a drag of another element.</summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Gets clicks: a press and a release on the same element, without a drag in between.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>Called when the mouse comes over the element or one of its children.</summary>
public interface IPointerEnter : IPointerHandler
{
    void OnPointerEnter(PointerEvent e);
}

/// <summary>Called when the mouse leaves the element.</summary>
public interface IPointerExit : IPointerHandler
{
    void OnPointerExit(PointerEvent e);
}

/// <summary>Called when a drag begins.</summary>
public interface IBeginDrag : IPointerHandler
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>Called for each movement of a drag. A component that also handles the press gets the drag from the first pixel on.</summary>
public interface IDrag : IPointerHandler
{
    void OnDrag(PointerEvent e);
}

/// <summary>Called when a drag ends.</summary>
public interface IEndDrag : IPointerHandler
{
    void OnEndDrag(PointerEvent e);
}

/// <summary>Called when the mouse wheel turns.</summary>
public interface IScroll : IPointerHandler
{
    void OnScroll(PointerEvent e);
}
