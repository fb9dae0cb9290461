using Engine;

/// <summary>Keeps an effect where a button is.</summary>
public sealed class ParticlePosition : Component
{
    public Transform button = null!;

    protected override void OnStep()
    {
        Transform.Position = button.Position;
        Transform.Rotation = button.Rotation;
    }
}
