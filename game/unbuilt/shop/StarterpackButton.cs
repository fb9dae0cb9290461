using Engine;

/// <summary>The race's button of the starter pack; there is none yet.</summary>
public sealed class StarterpackButton : Component
{
    public void Init()
    {
    }

    public void ActiveParticles(bool value)
    {
    }
}
