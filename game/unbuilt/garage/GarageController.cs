using Engine;

/// <summary>The garage; there is none yet.</summary>
public sealed class GarageController : Component
{
    public bool isOpened => false;

    public void Show(bool force)
    {
    }

    public void Close()
    {
    }
}
