using System;

/// <summary>Tells the game-services client of every step that was earned, in order and once.</summary>
public sealed class ExternalAchievementsManager
{
    private static ExternalAchievementsManager? instance;

    /// <summary>How many steps of each kind it was told.</summary>
    private readonly Saved<int>[] collectedAchievements =
        Array.ConvertAll(Enum.GetValues<AchievmentType>(), static type => new Saved<int>("External" + type, 0));

    public static ExternalAchievementsManager Instance => instance ??= new ExternalAchievementsManager();

    /// <summary>What the next step takes; 0 when all were told.</summary>
    public BigNumber GetAmountReq(AchievmentType ID) => AchievmentsContainer.Instance.GetAmountReq((int)ID, collectedAchievements[(int)ID].Value);

    /// <summary>Does nothing while the player is signed out: what he earns then is told after the next sign-in.</summary>
    public void UnlockAchievement(AchievmentType type)
    {
        if (!SocialMedia.IsLoggedToGoogle())
            return;
        Saved<int> told = collectedAchievements[(int)type];
        string id = ExternalAchievementsContainer.Instance.GetId(type, told.Value);
        if (id.Length > 0)
            GooglePlayManager.UnlockAchievment(id);
        told.Value++;
    }
}
