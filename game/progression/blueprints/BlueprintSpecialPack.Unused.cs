// Nothing in the game calls this yet.
using System;

public sealed partial class BlueprintSpecialPack
{
    /// <summary>As a clock that runs down.</summary>
    public string timeLeftString => TimeText.Clock(TimeSpan.FromTicks(timeLeft).TotalSeconds);
}
