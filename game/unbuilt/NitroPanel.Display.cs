/// <summary>The visible half of the gauge; it is not drawn yet.</summary>
public sealed partial class NitroPanel
{
    public bool animationBlock;

    public void ChangeNitroParticleState(bool on)
    {
    }

    public void OnShow()
    {
    }

    public void OnHide()
    {
    }
}
