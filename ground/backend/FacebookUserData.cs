using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account that already has the identity that the player wants to link, and some of that account's saved values.</summary>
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
