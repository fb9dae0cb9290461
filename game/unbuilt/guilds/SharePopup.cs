using Engine;

/// <summary>Tells friends of an ascend; nobody can be told yet.</summary>
public sealed class SharePopup : Component
{
    public void Show()
    {
    }
}
