namespace Quorvi.Notifications.Internal;

/// <summary>A group of notifications that share importance, sound and vibration.</summary>
public sealed class NotificationChannel(string id)
{
    /// <summary>How much a channel may disturb the player. The numeric values are passed to the device.</summary>
    public enum ChannelImportance
    {
        None = 0,
        Min = 1,
        Low = 2,
        Default = 3,
        High = 4,
    }

    public string Id { get; set; } = id;

    public ChannelImportance Importance { get; set; } = ChannelImportance.Default;

    public string? DisplayName { get; set; }

    public string? Description { get; set; }

    public bool SoundEnabled { get; set; }

    public string? CustomSoundName { get; set; }

    public bool VibrationEnabled { get; set; }

    public bool DoesImportanceAllowSounds => Importance > ChannelImportance.Low;
}
