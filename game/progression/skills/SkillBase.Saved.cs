using System;
using System.Globalization;

/// <content>What outlives a restart: the moment at which the skill is ready again.</content>
public partial class SkillBase
{
    private const char Separator = '|';

    private string CooldownKey => "skill_Cooldown_" + skillID.ToString(CultureInfo.InvariantCulture);

    private Saved<string> SavedCooldown => new(CooldownKey, "");

    /// <summary>Whether a video's run was going on when the game went out of sight, and what was left of it.</summary>
    private Saved<string> SavedVideo => new("Skill_adDuration_" + skillID.ToString(CultureInfo.InvariantCulture), "");

    /// <summary>
    /// The seconds left by the server's clock. A clock that was wrong once can't lock the skill for longer than a full cooldown.
    /// </summary>
    private float ReadCooldown()
    {
        if (StoredDate.Read(SavedCooldown.Value.Split(Separator)[0]) is not { } end)
            return 0f;
        return (float)Math.Clamp((end - ServerClock.Now).TotalSeconds, 0.0, GetMaxCooldownTime());
    }

    /// <param name="running">Whether the rest has yet to begin, behind a run from the button.</param>
    private void SaveCooldown(bool running) =>
        SavedCooldown.Value = StoredDate.ToText(ServerClock.Now.AddSeconds(cooldown)) + Separator + running;

    private void ForgetCooldown() => PlayerPrefsController.DeleteKey(CooldownKey, true);

    private void SaveVideo(bool running, float left) =>
        SavedVideo.Value = running.ToString() + Separator + left.ToString(CultureInfo.InvariantCulture);

    /// <summary>What was left of a video's run when the game went out of sight; nothing from a damaged record.</summary>
    private float ReadVideo()
    {
        string[] parts = SavedVideo.Value.Split(Separator);
        return parts is ["True", var left] && float.TryParse(left, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds)
            ? Math.Clamp(seconds, 0f, maxDuration)
            : 0f;
    }
}
