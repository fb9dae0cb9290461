using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Another account that already owns an identity, and some of its saved values.</summary>
public sealed class FacebookUserData
{
    public string playfabID = "";
    public Dictionary<string, string> data = [];
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(FacebookUserData))]
[JsonSerializable(typeof(FacebookUserSecondTitleData))]
[JsonSerializable(typeof(FacebookUserSecondTitleDataList))]
internal sealed partial class OtherAccountJson : JsonSerializerContext;
