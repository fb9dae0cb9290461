using Engine;

/// <summary>An object beside the road that has several models and shows a random one.</summary>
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
