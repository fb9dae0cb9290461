using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Another account that owns an identity already, and some of what it has saved.</summary>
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
