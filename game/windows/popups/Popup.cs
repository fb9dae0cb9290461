using Engine;

/// <summary>
/// What all popups share: they exist once, blur the race and answer the back key.
/// Showing one that is open only refreshes it.
/// </summary>
public abstract partial class Popup : Component, IClose
{
    public PopupFrame frame = null!;

    private WindowScope? scope;

    public bool isActive => scope is { IsOpen: true };

    protected virtual WindowHolds Holds => WindowHolds.Popup;

    public abstract void Close();

    /// <summary>False where it was open already.</summary>
    protected bool Open()
    {
        scope ??= new WindowScope(this, Holds);
        if (!scope.Open())
            return false;
        frame.Open();
        return true;
    }

    /// <summary>False where it was closed already: no answer counts twice.</summary>
    protected bool Leave()
    {
        if (scope == null || !scope.Close())
            return false;
        frame.Close();
        return true;
    }

    /// <summary>Gives back what it holds but stays on screen.</summary>
    protected void LetGo() => scope?.Close();
}
