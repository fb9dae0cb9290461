using Engine;

/// <summary>The bottom menu; there is none yet.</summary>
public sealed class MenuPanel : Component
{
    public static MenuPanel? instance => null;

    /// <summary>The menu is open.</summary>
    public bool isShow => false;

    /// <summary>The wide layout, in which the open menu covers the race's bars.</summary>
    public bool resolution3to4 => false;

    public void Close()
    {
    }
}
