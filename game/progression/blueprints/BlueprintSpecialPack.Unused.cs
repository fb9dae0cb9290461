// Nothing in the game calls this yet.
using System;

public sealed partial class BlueprintSpecialPack
{
    /// <summary>The time left, as the text of a countdown.</summary>
    public string timeLeftString => TimeText.Clock(TimeSpan.FromTicks(timeLeft).TotalSeconds);
}
