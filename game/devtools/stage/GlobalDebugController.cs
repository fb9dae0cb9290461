using Engine;

/// <summary>
/// Switches a list of debug objects together, also with the D key. Destroys its object in a game that wasn't started for developers.
/// </summary>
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
        // A letter that is typed into a text field is no command.
        if (Input.Pressed(Key.D) && !Input.WantsText)
            ActiveOrDeactive();
    }
}
