using Engine;

/// <summary>Keeps an effect turned like the camera.</summary>
public sealed class FXRotator : Component
{
    public Transform mainCamera = null!;

    protected override void OnStep() => Transform.Rotation = mainCamera.Rotation;
}
