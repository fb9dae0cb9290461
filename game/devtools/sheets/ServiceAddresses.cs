using System;
using Engine;
using Quorvi.ProjectPluginParameters;

namespace Quorvi.GoogleDriveAccess;

/// <summary>The addresses of the document service. A developer's own settings replace the parameters of the build.</summary>
internal static class ServiceAddresses
{
    public static string Token => Host("sheets_token_host") + "/oauth2/v3/token";

    public static string Files => Host("sheets_files_host") + "/drive/v2/files";

    public static string Export => Host("sheets_export_host") + "/spreadsheets/export";

    public static string TestDocument => Setting("sheets_test_document");

    /// <summary>The address for a host. Requests hold tokens: so they are encrypted, except for a service on this computer.</summary>
    private static string Host(string key)
    {
        string host = Setting(key);
        return (new Uri("http://" + host).IsLoopback ? "http://" : "https://") + host;
    }

    private static string Setting(string key) => Settings.GetString(key) is { Length: > 0 } own ? own : ParameterManager.Instance.Get(key);
}
