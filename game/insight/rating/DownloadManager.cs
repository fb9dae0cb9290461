/*
 * Runs one web request as a routine and hands its text or an error to a callback. GetText creates
 * a surviving scene object for the request, and Fetch, running on it, sends, polls, calls back and
 * cleans up.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.Rater.Controller;

/// <summary>Fetches one text, with a limit of five seconds, and then destroys itself.</summary>
public sealed class DownloadManager : Component
{
    private const double PatienceSeconds = 5.0;

    public static void GetText(WebRequest request, Action<string> onSuccess, Action<string> onFailure)
    {
        if (!NetworkState.IsConnected())
        {
            onFailure("No internet");
            return;
        }
        DownloadManager manager = new SceneObject("DownloadManagerInstance").Add<DownloadManager>();
        manager.Object.Survive();
        manager.StartRoutine(manager.Fetch(request, onSuccess, onFailure));
    }

    private IEnumerator<Wait> Fetch(WebRequest request, Action<string> onSuccess, Action<string> onFailure)
    {
        request.Send();
        yield return null;
        double end = Clock.UnscaledTimeAsDouble + PatienceSeconds;
        while (!request.IsDone && Clock.UnscaledTimeAsDouble <= end)
            yield return new WaitForSeconds(0.1f);
        // The clock is checked before the result, so an answer seen only after the five seconds
        // counts as a timeout.
        if (Clock.UnscaledTimeAsDouble > end)
            onFailure("Timed out");
        else if (request.Succeeded)
            onSuccess(request.Text);
        else
            onFailure(request.Error!);
        request.Abort();
        Object.Destroy();
    }
}
