using System;
using System.Globalization;

/// <content>Saves the end of the cooldown and, when the game is paused, the seconds left of a run that a video started.</content>
public partial class SkillBase
{
    private const char Separator = '|';

    private string CooldownKey => "skill_Cooldown_" + skillID.ToString(CultureInfo.InvariantCulture);

    private Saved<string> SavedCooldown => new(CooldownKey, "");

    /// <summary>Whether a run from a video was going on when the game was paused, and how many seconds were left.</summary>
    private Saved<string> SavedVideo => new("Skill_adDuration_" + skillID.ToString(CultureInfo.InvariantCulture), "");

    /// <summary>The seconds left, at most a full cooldown: the clock may have been wrong when the end was saved.</summary>
    private float ReadCooldown()
    {
        if (StoredDate.Read(SavedCooldown.Value.Split(Separator)[0]) is not { } end)
            return 0f;
        return (float)Math.Clamp((end - ServerClock.Now).TotalSeconds, 0.0, GetMaxCooldownTime());
    }

    /// <param name="running">Whether the cooldown waits for the end of a run. This is saved, but never read.</param>
    private void SaveCooldown(bool running) =>
        SavedCooldown.Value = StoredDate.ToText(ServerClock.Now.AddSeconds(cooldown)) + Separator + running;

    private void ForgetCooldown() => PlayerPrefsController.DeleteKey(CooldownKey, true);

    private void SaveVideo(bool running, float left) =>
        SavedVideo.Value = running.ToString() + Separator + left.ToString(CultureInfo.InvariantCulture);

    /// <summary>The seconds left of a run from a video when the game was paused; 0 if there was no such run.</summary>
    private float ReadVideo()
    {
        string[] parts = SavedVideo.Value.Split(Separator);
        return parts is ["True", var left] && float.TryParse(left, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds)
            ? Math.Clamp(seconds, 0f, maxDuration)
            : 0f;
    }
}
