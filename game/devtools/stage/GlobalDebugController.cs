using Engine;

/// <summary>Switches a list of debug objects together, also with the D key. In a game for players it takes itself away.</summary>
public sealed class GlobalDebugController : Component
{
    public bool active;
    public SceneObject[] debugObjects = [];

    public void ActiveObjects()
    {
        foreach (SceneObject one in debugObjects)
        {
            if (Life.Alive(one))
                one.Active = active;
        }
    }

    public void ActiveOrDeactive()
    {
        active = !active;
        ActiveObjects();
    }

    protected override void OnCreated()
    {
        if (!DevGui.Enabled)
            Object.Destroy();
    }

    protected override void OnStart() => ActiveObjects();

    protected override void OnStep()
    {
        // Letters that somebody types are no commands.
        if (Input.Pressed(Key.D) && !Input.WantsText)
            ActiveOrDeactive();
    }
}
