/*
 * Starts fetches and cleans up after them. StartRequest makes a scene object with a Request
 * component, lists it and wraps both callbacks, so that the end of the fetch first removes the
 * object and then tells the caller.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Gives each request its own object, and destroys the object before the caller gets the answer.</summary>
public sealed class Requester : MonoSingleton<Requester>
{
    private readonly List<Request> activeRequests = [];
    private uint lastId;

    public int ActiveRequestCount => activeRequests.Count;

    public void StartRequest(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange = null) =>
        StartRequest<Request>(url, OnComplete, OnFailure, OnProgressChange);

    public void StartRequest<T>(string url, Action<string>? OnComplete, Action<string>? OnFailure, Action<float>? OnProgressChange = null)
        where T : Request, new()
    {
        if (!NetworkState.IsConnected())
        {
            // Called before StartRequest returns, and no object is made.
            OnFailure?.Invoke("No net");
            return;
        }
        // The number goes on across all types: a Request gets 0 and an AuthorizedRequest after it
        // 1, which keeps the names apart.
        T request = new SceneObject(typeof(T).FullName + lastId++, Transform).Add<T>();
        activeRequests.Add(request);
        request.Get(url, result => OnRequestCompleted(request, OnComplete, result), error => OnRequestFailed(request, OnFailure, error), OnProgressChange);
    }

    private void OnRequestCompleted(Request request, Action<string>? OnComplete, string result)
    {
        // The caller's code already finds this request gone from ActiveRequestCount.
        RemoveRequest(request);
        OnComplete?.Invoke(result);
    }

    private void OnRequestFailed(Request request, Action<string>? OnFailure, string error)
    {
        RemoveRequest(request);
        OnFailure?.Invoke(error);
    }

    private void RemoveRequest(Request request)
    {
        activeRequests.Remove(request);
        request.Object.Destroy();
    }
}
