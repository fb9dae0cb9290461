/*
 * Runs a fetch as a coroutine whose handle is getCoro, so one component has one fetch at a time.
 * Get stops an earlier fetch and starts GetCoro, which ends with either OnComplete or OnFailure; a
 * stopped fetch calls neither. Subclasses change the request in GetWWW or the course in GetCoro.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>One fetch of a text from the web.</summary>
public class Request : Component
{
    protected UniversalCoroutine? getCoro;

    public static string GetTag() => "[Request] ";

    /// <summary>Fetches the text. The reported progress is the number of bytes received so far, and 1 at the end.</summary>
    public void Get(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange = null)
    {
        Stop();
        getCoro = UniversalCoroutine.Start(this, GetCoro(url, OnComplete, OnFailure, OnProgressChange));
    }

    public virtual WebRequest GetWWW(string url) => new(url);

    public virtual void Finish()
    {
        getCoro?.Finish();
        getCoro = null;
    }

    public virtual void Stop()
    {
        getCoro?.Stop();
        getCoro = null;
    }

    protected virtual IEnumerator<Wait> GetCoro(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange)
    {
        WebRequest request = GetWWW(url).Send();
        try
        {
            while (!request.IsDone)
            {
                OnProgressChange?.Invoke(request.BytesReceived);
                yield return null;
            }
        }
        finally
        {
            // Also reached when the iterator is disposed during the wait, so a stopped fetch
            // doesn't go on loading.
            request.Abort();
        }
        // A failed fetch reports 1 as well.
        OnProgressChange?.Invoke(1f);
        if (request.Succeeded)
            OnComplete?.Invoke(request.Text);
        else
            OnFailure?.Invoke(request.Error);
        Finish();
    }
}
