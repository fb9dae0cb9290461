using System;

/// <summary>Reports earned steps of achievements to the outside game services, in order and each only once.</summary>
public sealed class ExternalAchievementsManager
{
    private static ExternalAchievementsManager? instance;

    /// <summary>How many steps of each kind are reported.</summary>
    private readonly Saved<int>[] collectedAchievements =
        Array.ConvertAll(Enum.GetValues<AchievmentType>(), static type => new Saved<int>("External" + type, 0));

    public static ExternalAchievementsManager Instance => instance ??= new ExternalAchievementsManager();

    /// <summary>The value that the next step needs; 0 if all are reported.</summary>
    public BigNumber GetAmountReq(AchievmentType ID) => AchievmentsContainer.Instance.GetAmountReq((int)ID, collectedAchievements[(int)ID].Value);

    /// <summary>Does nothing while the player is signed out. What they earn then is reported after the next sign-in.</summary>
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
