using Engine;

/// <summary>The garage; there is none yet.</summary>
public sealed class GarageController : Component
{
    public void Show(bool showSkins)
    {
    }

    public void Close()
    {
    }
}
