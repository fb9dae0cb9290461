namespace Backend;

/// <summary>The kinds of logins, with the numbers that the game's login code uses.</summary>
public enum AccountKind
{
    CustomId = 1,
    Facebook = 3,
    GoogleAccount = 5,
    PlayFab = 8,
}
