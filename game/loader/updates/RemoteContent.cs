using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A content table that may be replaced from the web.</summary>
/// <param name="name">The table's name.</param>
/// <param name="contentUrl">Where its enciphered text is.</param>
/// <param name="hashUrl">Where the hash of that text is: 64 lower-case hexadecimal digits and nothing else.</param>
/// <param name="resourceId">Has no effect yet. A service could use this id to change the two addresses.</param>
public sealed record RemoteContent(string name, string contentUrl, string hashUrl, string resourceId = "")
{
    /// <summary>The tables that the game looks for on the web. The file lists none yet.</summary>
    public static RemoteContent[] ReadAll() =>
        SpareAssets.Read("documents/RemoteContents.json", static text => JsonSerializer.Deserialize(text, RemoteContentJson.Default.RemoteContentArray)) ?? [];
}

[JsonSerializable(typeof(RemoteContent[]))]
internal sealed partial class RemoteContentJson : JsonSerializerContext;
