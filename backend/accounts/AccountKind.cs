namespace Backend;

/// <summary>Kinds of logins, by the numbers that the game's plugin gives them.</summary>
public enum AccountKind
{
    CustomId = 1,
    Facebook = 3,
    GoogleAccount = 5,
    PlayFab = 8,
}
