using System.Collections.Generic;
using System.Drawing;
using System.Globalization;
using Engine;

/// <summary>Buttons at the left edge that step through the debug objects of the scene and switch them on and off.</summary>
public sealed class DebugDisabler : Component
{
    public List<DebugObject> debugs = [];

    /// <summary>The number of the chosen object. If the list has no such number, the object that was chosen before stays chosen.</summary>
    public int id;
    public DebugObject? currentDebug;

    /// <summary>Nothing uses this field.</summary>
    public SceneObject[] images = [];
    public int t;

    public void FindAll()
    {
        debugs.Clear();
        foreach (SceneObject root in Scenes.Active?.Roots ?? [])
            root.CollectInChildren(debugs, includeInactive: true);
    }

    protected override void OnDevGui()
    {
        float width = (int)Screen.UiSize.X / 5;
        float middle = (int)Screen.UiSize.Y / 2;
        float height = Screen.UiSize.Y / 12f;
        if (DevGui.Button(new RectangleF(0f, middle - (2f * height), width, height), "Dis All"))
            DisableAll();
        if (DevGui.Button(new RectangleF(0f, middle - height, width, height), "+"))
            Choose(id + 1);
        if (DevGui.Button(new RectangleF(0f, middle, width, height), "-"))
            Choose(id - 1);
        string number = id.ToString(CultureInfo.InvariantCulture);
        DebugObject? chosen = Life.Alive(currentDebug) ? currentDebug : null;
        if (DevGui.Button(new RectangleF(width, middle, width, height), chosen == null ? number : chosen.Object.Name + " " + number))
            chosen?.Change();
    }

    private void DisableAll()
    {
        Choose(0);
        foreach (DebugObject one in debugs)
        {
            if (Life.Alive(one))
                one.Disable();
        }
    }

    private void Choose(int index)
    {
        id = index;
        if (id >= 0 && id < debugs.Count)
            currentDebug = debugs[id];
    }
}
