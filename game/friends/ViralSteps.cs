using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

/// <summary>The ladder of prizes for invited friends.</summary>
public sealed class ViralSteps
{
    /// <summary>So many friends can be linked.</summary>
    public int maxFriendsCount;
    public List<ViralPrize> viralSteps = [];

    internal static ViralSteps Read(string? text)
    {
        try
        {
            ViralSteps ladder = JsonSerializer.Deserialize(text ?? "{}", ViralJson.Default.ViralSteps) ?? new ViralSteps();
            // The document comes from outside: what is null counts as missing, and a step without a prize is left out.
            ladder.viralSteps = ladder.viralSteps?.FindAll(static step => !string.IsNullOrEmpty(step?.prizeType)) ?? [];
            ladder.viralSteps.ForEach(static step => step.infoPopupTranslation ??= "");
            return ladder;
        }
        catch (JsonException e)
        {
            // A bad ladder costs the ladder only.
            Log.Error("The prizes for invitations can't be read", e);
            return new ViralSteps();
        }
    }
}

/// <summary>A step of the ladder.</summary>
public sealed class ViralPrize
{
    public int invites;
    public string prizeType = "";
    public int prizeSubId;
    public double prizeAmount;

    /// <summary>A text that explains the prize; empty for none.</summary>
    public string infoPopupTranslation = "";

    /// <summary>Null for a name that no prize has.</summary>
    [JsonIgnore]
    public LiveOpsPrizeType? prizeTypeEnum => LiveOpsPrize.Read(prizeType);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ViralSteps))]
internal sealed partial class ViralJson : JsonSerializerContext;
