using System;

namespace Quorvi.Ads.Internal;

/// <summary>How often the game counts the time of play, saves it, and chooses the player's ad configuration again, in real seconds.</summary>
public sealed class SessionDurationInfo
{
    public float incrementTime { get; private set; } = 1f;

    public int timeUnitsToIncrement => (int)MathF.Round(incrementTime);

    public float saveTime { get; private set; } = 60f;

    public float configRefreshTime { get; private set; } = 60f;

    public float timeUntilIncrement { get; set; }

    public float timeUntilSave { get; set; }

    public float timeUntilRefresh { get; set; }

    public void SetTimings(float increment, float refresh, float save) => (incrementTime, configRefreshTime, saveTime) = (increment, refresh, save);
}
