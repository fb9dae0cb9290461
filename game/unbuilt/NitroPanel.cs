using System;
using Engine;

/// <summary>The nitro gauge; there is none yet.</summary>
public sealed class NitroPanel : Component
{
    public static event Action? OnNitroMultChanged
    {
        add { }
        remove { }
    }

    public static NitroPanel? instance => null;

    public float GetCachedMult() => 1f;
}
