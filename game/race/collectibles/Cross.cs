using Engine;

/// <summary>A thing beside the road with interchangeable looks, one of which is shown.</summary>
public sealed class Cross : Component
{
    public SceneObject[] variants = [];

    public void RandomVariant()
    {
        int shown = Rng.Range(0, variants.Length);
        for (int i = 0; i < variants.Length; i++)
            variants[i].Active = i == shown;
    }

    protected override void OnEnabled()
    {
        if (variants.Length > 0)
            RandomVariant();
    }
}
