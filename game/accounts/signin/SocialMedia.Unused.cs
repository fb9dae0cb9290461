// Nothing in the game calls this yet.
public static partial class SocialMedia
{
    /// <summary>To be called by game services that report the end of a sign-in.</summary>
    public static void AuthenticationFinish(bool success)
    {
        if (success)
            GoogleAuthSuccessfull();
        else
            GoogleAuthFailed();
    }
}
