// Nothing in the game calls this yet.
public static partial class SocialMedia
{
    /// <summary>For game services that tell the end of a sign-in themselves.</summary>
    public static void AuthenticationFinish(bool success)
    {
        if (success)
            GoogleAuthSuccessfull();
        else
            GoogleAuthFailed();
    }
}
