namespace Engine;

/// <summary>How a mesh is drawn; the phases come one after the other.</summary>
internal enum MeshPhase
{
    /// <summary>Glossy and near: light is computed for every pixel, not only for the corners.</summary>
    Fine,

    /// <summary>Shadows may fall on it.</summary>
    Near,

    /// <summary>Out of reach of all shadows.</summary>
    Far,

    /// <summary>The wet road, over the mirrored world.</summary>
    Wet,

    /// <summary>Transparent and additive meshes.</summary>
    Through,
}
