/// <summary>Invitations and the records that friends see; there are none yet.</summary>
public static class FirebaseDynamicLinksHelper
{
    public static void UpdateCurrentUserData(FirebaseUserData record)
    {
    }
}
