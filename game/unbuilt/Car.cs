using Engine;

/// <summary>The model of a car; it has no looks yet.</summary>
public sealed class Car : Component
{
    public Transform? body;

    public void StartLogic()
    {
    }

    public void StopLogic()
    {
    }

    public void SetRandomColor()
    {
    }
}
