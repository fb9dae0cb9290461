/*
 * Puts a wait for a valid token before the plain fetch of Request. WaitForAuth asks AuthManager
 * for a token if needed; ContinueRequesting then runs the base fetch, which calls GetWWW and so
 * reads the token only after the wait.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>A request that waits for the access token and sends it to the service.</summary>
public sealed class AuthorizedRequest : Request
{
    private const float AuthTimeout = 10f;
    private const float AuthCheckInterval = 2f;

    public override WebRequest GetWWW(string url) =>
        base.GetWWW(url).SetHeader("Authorization", "Bearer " + AuthManager.Instance.AccessToken?.Token);

    protected override IEnumerator<Wait> GetCoro(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange)
    {
        // Lets Get store its own handle before the next line replaces it in getCoro.
        yield return null;
        getCoro = UniversalCoroutine.Start(this, WaitForAuth(OnFailure), () => ContinueRequesting(url, OnComplete, OnFailure, OnProgressChange));
    }

    private void ContinueRequesting(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange) =>
        getCoro = UniversalCoroutine.Start(this, base.GetCoro(url, OnComplete, OnFailure, OnProgressChange));

    private IEnumerator<Wait> WaitForAuth(Action<string>? OnFailure)
    {
        AuthManager auth = AuthManager.Instance;
        float waited = 0f;
        while (!auth.IsTokenValid())
        {
            if (auth.IsReadyToRequest())
                auth.RequestAuth();
            yield return new WaitForSeconds(AuthCheckInterval);
            waited += AuthCheckInterval;
            // The sum is 2, 4, 6, 8, 10 and then 12, so the wait gives up after 12 seconds, not
            // 10.
            if (waited <= AuthTimeout)
                continue;
            Stop();
            OnFailure?.Invoke("Timed out authing");
            yield break;
        }
    }
}
