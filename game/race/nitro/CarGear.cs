/// <summary>One gear of the nitro gauge.</summary>
/// <param name="nitroMultiplier">What it multiplies the gear score by.</param>
/// <param name="percentRequire">The gauge percent from which on it counts.</param>
public readonly record struct CarGear(int gear, float nitroMultiplier, float percentRequire)
{
    /// <summary>The last of them belongs to critical nitro.</summary>
    public const int Count = 7;
}
