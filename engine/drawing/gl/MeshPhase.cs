namespace Engine;

/// <summary>How a mesh is drawn; the phases come one after the other.</summary>
internal enum MeshPhase
{
    /// <summary>It gleams nearby: its light is worked out for every point, not only for its corners.</summary>
    Fine,

    /// <summary>Shadows may fall on it.</summary>
    Near,

    /// <summary>Out of reach of all shadows.</summary>
    Far,

    /// <summary>The wet road, over the mirrored world.</summary>
    Wet,

    /// <summary>One sees through it.</summary>
    Through,
}
