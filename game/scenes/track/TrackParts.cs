/// <summary>The objects that the builders of the track scene pass on to each other.</summary>
internal sealed class TrackParts
{
    public ModuleTrackController Road { get; set; } = null!;
}
