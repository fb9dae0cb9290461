/// <summary>One gear of the nitro gauge.</summary>
/// <param name="nitroMultiplier">The factor by which this gear raises the gear score.</param>
/// <param name="percentRequire">How full the gauge must be for this gear, in percent.</param>
public readonly record struct CarGear(int gear, float nitroMultiplier, float percentRequire)
{
    /// <summary>The number of gears. The last one belongs to critical nitro.</summary>
    public const int Count = 7;
}
