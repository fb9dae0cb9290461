using Engine;

/// <summary>The base of components that carry one row of settings for each graphics quality.</summary>
public abstract class MultiQuality : Component
{
    /// <summary>The row that all of these components use.</summary>
    public static int selectedQualityNo;

    /// <summary>The row with the number <see cref="selectedQualityNo"/>. If there is none, all values are 0.</summary>
    protected static T Choose<T>(T[] settings)
        where T : struct => selectedQualityNo >= 0 && selectedQualityNo < settings.Length ? settings[selectedQualityNo] : default;
}
