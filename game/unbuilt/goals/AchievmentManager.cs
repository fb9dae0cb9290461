/*
 * Answers with a level sum of zero and discards event subscriptions, so handlers added to
 * onAchievementsChanged are never called.
 */
using System;

/// <summary>The achievements; none is collected yet.</summary>
public sealed class AchievmentManager
{
    private static AchievmentManager? instance;

    public static event Action? onAchievementsChanged
    {
        add { }
        remove { }
    }

    public static AchievmentManager Instance => instance ??= new AchievmentManager();

    public int GetLevelsSum() => 0;

    public void Init()
    {
    }
}
