using Engine;

/// <summary>The D key switches the debug objects on or off. Without "--dev", this component destroys its own object.</summary>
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
