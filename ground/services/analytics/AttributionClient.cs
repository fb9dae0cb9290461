using System.Collections.Generic;

/// <summary>
/// Writes events for the destination "attribution" to the <see cref="AnalyticsLog"/>. Attribution means finding out which ad brought a player.
/// </summary>
public sealed class AttributionClient
{
    private string appKey = "";
    private string appId = "";

    public void SetAppKey(string key) => appKey = key;

    public void SetAppId(string id) => appId = id;

    /// <summary>Does nothing: a desktop has no such number.</summary>
    public void SetCollectIMEI(bool collect)
    {
    }

    public void SetCollectAndroidID(bool collect)
    {
    }

    /// <summary>Does nothing: the id is neither sent nor logged.</summary>
    public void SetAndroidId(string id)
    {
    }

    public void Init(string key, string callbackObject)
    {
        if (appKey == key)
            AnalyticsLog.Write("attribution", "start", new Dictionary<string, object> { ["app"] = appId });
    }

    public void TrackRichEvent(string name, Dictionary<string, string> values)
    {
        var boxed = new Dictionary<string, object>(values.Count);
        foreach ((string key, string value) in values)
            boxed[key] = value;
        AnalyticsLog.Write("attribution", name, boxed);
    }
}
