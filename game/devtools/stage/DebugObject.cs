using Engine;

/// <summary>Marks an object that is there for developers only.</summary>
public sealed class DebugObject : Component
{
    public void Change() => Object.Active = !Object.ActiveInTree;

    public void Disable() => Object.Active = false;
}
