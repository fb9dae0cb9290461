/// <summary>Counts the sessions of play; rewarded videos, which it will pay for, do not exist yet.</summary>
public sealed class AdRewardController
{
    private const string sessionKey = "Session";

    private static AdRewardController? instance;

    private int sessionNumber = PlayerPrefsController.GetInt(sessionKey, 0);

    public static AdRewardController Instance
    {
        get
        {
            if (instance == null)
            {
                instance = new AdRewardController();
                instance.SaveSessionNumber();
                AnalyticsCounters.instance.SessionsCount();
            }
            return instance;
        }
    }

    /// <summary>Picks what the next video pays.</summary>
    public void ChooseReward()
    {
    }

    public void Init()
    {
    }

    /// <summary>1 in the first session.</summary>
    public int GetSessionNumber() => sessionNumber;

    /// <summary>A new session has begun.</summary>
    public void SaveSessionNumber() => PlayerPrefsController.SetInt(sessionKey, ++sessionNumber);

    /// <summary>A restart of the race, as for another language, is no new session.</summary>
    public void BackFromPause() => PlayerPrefsController.SetInt(sessionKey, --sessionNumber);
}
