using Engine;

/// <summary>Shows what an ascend has paid; nobody can ascend yet.</summary>
public sealed class AscendRewardPopup : Component
{
    public void Show()
    {
    }
}
