// Nothing in the game reads this yet.
using System.Collections.Generic;

public sealed partial class TrackController
{
    /// <summary>The crossings of the road.</summary>
    public List<TrackCross> crosses = [];
}
