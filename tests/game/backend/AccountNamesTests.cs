/*
 * Compares the names stored in the player's account at two services with those signed in on the
 * device, and checks for which service the account counts as another player's.
 */
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

public sealed class AccountNamesTests : GameTest
{
    /// <summary>If the account has no name at a service, its name at the other service decides.</summary>
    [Theory]
    [InlineData("anna", "anna", "anna", "anna", false, false)]
    [InlineData("anna", "anna", "anna", "bert", false, true)]
    [InlineData("anna", "anna", "bert", "anna", true, false)]
    [InlineData("anna", "", "anna", "bert", false, false)]
    [InlineData("anna", "", "bert", "anna", true, true)]
    [InlineData("", "anna", "bert", "anna", false, false)]
    [InlineData("", "", "bert", "bert", false, false)]
    public void AnAccountBelongsToAnotherPlayerIfItsNameIsNotTheOneThatIsSignedIn(string social, string games, string signedInSocial, string signedInGames, bool socialIsOthers, bool gamesIsOthers)
    {
        // An empty name becomes null, which means that the account has none at this service.
        PlayFabAuthentication.FacebookInfo = social.Length > 0 ? new FacebookInfo(social, social) : null;
        PlayFabAuthentication.GoogleInfo = games.Length > 0 ? new GoogleInfo(games, games) : null;
        Settings.SetString("SignIn_social_Id", signedInSocial);
        Settings.SetString("SignIn_games_Id", signedInGames);
        // With only "anna" as the social name, a social sign-in as "bert" makes both results true,
        // even though "anna" is signed in at the other service.
        Assert.Equal((socialIsOthers, gamesIsOthers), (PlayfabManager.BelongsToAnother(AccountType.Facebook), PlayfabManager.BelongsToAnother(AccountType.GoogleAccount)));
    }
}
