/// <summary>The social and game-services logins; nobody can sign in yet.</summary>
public static class SocialMedia
{
    public static bool IsLoggedToGoogle() => false;
}
