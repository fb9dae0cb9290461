/// <summary>Invitations and the records that friends see; there are none yet.</summary>
public static class FirebaseDynamicLinksHelper
{
    public static void Initialize(string link, string domain, string androidPackageName, string iosPackageName, string databaseUrl, int maxFriendsCount)
    {
    }

    public static void UpdateCurrentUserData(FirebaseUserData record)
    {
    }
}
