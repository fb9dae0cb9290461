/*
 * Tests the way from a signed statement to an access token and on to an authorised request. The
 * server of the base class hands out a token only for a properly signed statement, and each test
 * changes one condition before it calls RequestAuth or starts a request that needs a token. Time
 * is simulated, so an hour passes by running frames. Several tests also look at the stored token,
 * because it must survive a restart, be dropped when it is out of date and stay out of logs and
 * readable files.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Engine;
using Quorvi.GoogleDriveAccess;
using Xunit;

namespace Game.Tests;

public sealed class AuthorisationTests : SheetTest
{
    [Fact]
    public void AStatementHoldsItsClaimsInOrder()
    {
        // The expiry is the issue time plus an hour: 1000 + 3600 = 4600.
        Assert.Equal(
            """{"iss":"u","scope":"s","aud":"a","exp":4600,"iat":1000}""", new JWT("u", "s", "a", 1000).GetClaimJson());
        // Parameters with only a user add no lifetime, so both times are 7. The issue time is set
        // after construction, so the expiry must be worked out from it when the claims are
        // written.
        Assert.Contains("\"exp\":7,\"iat\":7", new JWT(new JWTParams("u")) { issueSeconds = 7 }.GetClaimJson(), StringComparison.Ordinal);
        // Texts of zero to three bytes cover each length of padding. The last one has letters of
        // two and three bytes in UTF-8, and in plain Base64 it would contain a plus sign.
        foreach (string text in new[] { "", "a", "ab", "abc", "??>>ü車" })
        {
            Assert.Equal(-1, JWT.EncodeToBase64Url(text).IndexOfAny(['=', '+', '/']));
            Assert.Equal(text, JWT.DecodeFromBase64Url(JWT.EncodeToBase64Url(text)));
        }
    }

    [Fact]
    public void ATokenLastsAnHourAlsoThroughARestart()
    {
        AuthManager.Instance.RequestAuth();
        Server.Run(static () => AuthManager.Instance.IsTokenValid());
        // 1000 of 3600 seconds pass here, so about 2600 are left after the restart. The server's
        // "expires_in" of 5 does not shorten this.
        Headless.Run(1000.0);
        DateTime date = Clock.UtcNow;
        // The new start gets the old date and the same folder. Otherwise the age of the token
        // would be lost or the token not found.
        Headless.Start(typeof(GameController).Assembly, date);
        DataFolder.Open(Folder.Path);
        Assert.Equal((AuthStatus.Authd, Token), (AuthManager.Instance.Status, AuthManager.Instance.AccessToken!.Token));
        Assert.InRange(AuthManager.Instance.AccessToken.ExpirationSeconds, 2590, 2600);
        // Nothing may change for 2589 seconds. Twelve more make 2601, which is past the hour, and
        // then the stored token must be gone too.
        Assert.False(Headless.Run(2589.0, static () => AuthManager.Instance.Status != AuthStatus.Authd));
        Headless.Run(12.0);
        Assert.Equal((AuthStatus.AuthExpired, null), (AuthManager.Instance.Status, AccessTokenInfo.GetFromPrefs()));
    }

    [Theory]
    [InlineData("offline", "No net")]
    [InlineData("no parameters", "No JWT params")]
    [InlineData("damaged parameters", "No JWT params")]
    [InlineData("no key", "No key file")]
    [InlineData("wrong password", "The key file can't be opened: is its password right?")]
    [InlineData("refused", "WWW error:\n400 Status")]
    [InlineData("no token", "No token returned:\n{\"error\":\"invalid_grant\",\"id_token\":\"eyJh...\"}")]
    public void AFailureSaysWhyAndShowsNoKey(string trouble, string reason)
    {
        // Each case breaks one thing that the constructor of the base class has set up. In the
        // last one the answer contains a token-like text, of which the reason may show only the
        // first four characters.
        switch (trouble)
        {
            case "offline":
                NetworkState.Ask = static () => false;
                break;
            case "no parameters":
                File.Delete(AuthManager.EditorJWTParamsPath);
                break;
            case "damaged parameters":
                Write("AuthParams/jwtParams.json", "{"u8);
                break;
            case "no key":
                File.Delete(AuthManager.EditorKeyPath);
                break;
            case "wrong password":
                AuthManager.KeyPassword = "open barley";
                break;
            case "refused":
                Server.Pages["/oauth2/v3/token"] = static _ => new LoopbackServer.Answer("", 400);
                break;
            case "no token":
                Server.Pages["/oauth2/v3/token"] = static _ => new LoopbackServer.Answer("""{"error":"invalid_grant","id_token":"eyJhbGciOiJSUzI1NiIsInR5cCI6IkpXVCJ9"}""");
                break;
        }
        // This token would be valid for another hour, so only the request itself can be the cause
        // if it disappears.
        new AccessTokenInfo("old", Clock.UtcNow.AddHours(1)).SaveToPrefs();
        AuthManager.Instance.RequestAuth();
        Server.Run(static () => AuthManager.Instance.Status != AuthStatus.Authing);
        Assert.Equal((AuthStatus.AuthFailed, reason), (AuthManager.Instance.Status, AuthManager.Instance.AuthFailureReason));
        // With a network and readable parameters, the game drops its old token before it tries to get a new one.
        bool tried = trouble is not ("offline" or "no parameters" or "damaged parameters");
        Assert.Equal(tried ? null : "old", AccessTokenInfo.GetFromPrefs()?.Token);
    }

    [Fact]
    public void ARequestGetsItsTokenFirstAndNothingOfItIsLogged()
    {
        var said = new List<string>();
        Log.Written += (_, line) => said.Add(line);
        string? list = null;
        // The service sends back the length of the header in place of the header, so the test can
        // check it without the token appearing in an answer that might be logged. "Bearer " and
        // the 33 characters of the token make 40.
        Server.Pages["/drive/v2/files"] = static asked => new LoopbackServer.Answer(
            $$"""{"kind":"list","items":[{"title":"{{asked.Headers["Authorization"].Length}}","mimeType":"application/vnd.google-apps.folder"}]}""");
        // Both requests start without a token and must share one: the token page is asked a single
        // time. The second has no callback for its result, which must do no harm.
        DriveFileGetter.Instance.GetFileList(text => list = text, said.Add);
        DriveFileGetter.Instance.GetFileList(null, said.Add);
        Server.Run(() => list != null && Requester.Instance.ActiveRequestCount == 0);
        DriveFile file = Assert.Single(DriveFileGetter.Instance.FileListCompleted(list!)!.items!);
        Assert.Equal((true, ("Bearer " + Token).Length.ToString()), (file.IsFolder, file.title));
        Assert.Single(Server.Log, static url => url == "/oauth2/v3/token");
        Assert.DoesNotContain(said, static line => line.Contains("the-token", StringComparison.Ordinal) || line.Contains("sesame", StringComparison.Ordinal));
        // Settings are written to disk first, so that the file read next contains the stored token
        // in whatever form it is kept.
        Settings.FlushNow();
        Assert.DoesNotContain("the-token", File.ReadAllText(Folder["settings.json"]), StringComparison.Ordinal);
    }

    [Fact]
    public void WithoutATokenARequestGivesUpAfterTwelveSeconds()
    {
        Server.Pages["/oauth2/v3/token"] = static _ => new LoopbackServer.Answer("", 500);
        string? error = null;
        Requester.Instance.StartRequest<AuthorizedRequest>("http://" + Server.Host, null, e => error = e);
        Server.Run(() => error != null);
        Assert.Equal("Timed out authing", error);
        // The limit counts from the start of the request, at time zero. The 0.3 seconds leave room
        // for the frames around it.
        Assert.InRange(Clock.UnscaledTimeAsDouble, 12.0, 12.3);
        // Three more seconds show that the abandoned request is not sent late: the log still holds
        // only attempts to get a token.
        Headless.Run(3.0);
        Assert.All(Server.Log, static url => Assert.Equal("/oauth2/v3/token", url));
    }
}
