using Engine;

/// <summary>One view of the guild's window. It is active only while it is shown.</summary>
public abstract class GuildPane : Component
{
    /// <summary>The window that it belongs to.</summary>
    protected MainGuildPopup mainPane = null!;

    /// <summary>Makes a hidden view that fills its parent.</summary>
    public static T Make<T>(MainGuildPopup window, Transform parent)
        where T : GuildPane, new()
    {
        SceneObject o = SceneObject.Ui(typeof(T).Name, parent).Filling();
        o.Active = false;
        var pane = o.Add<T>();
        pane.mainPane = window;
        pane.Build();
        return pane;
    }

    public void Open()
    {
        if (Object.Active)
            return;
        Object.Active = true;
        OnOpen();
    }

    public void Close()
    {
        if (!Object.Active)
            return;
        OnClose();
        Object.Active = false;
    }

    /// <summary>Called when new data of the guild have arrived.</summary>
    public abstract void Refresh();

    /// <summary>Called when its tab was pressed again. Fetches what isn't part of the guild's data.</summary>
    public virtual void AskAgain()
    {
    }

    protected abstract void Build();

    protected virtual void OnOpen() => Refresh();

    protected virtual void OnClose()
    {
    }
}
