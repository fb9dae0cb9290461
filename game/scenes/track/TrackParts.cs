/// <summary>What the builders of the track scene hand on to each other.</summary>
internal sealed class TrackParts
{
    public ModuleTrackController Road { get; set; } = null!;
}
