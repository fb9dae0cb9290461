using Engine;

/// <summary>The screen of a car's skins; there is none yet.</summary>
public sealed class SkinsController : Component
{
    public static SkinsController? instance => null;

    public void Close()
    {
    }
}
