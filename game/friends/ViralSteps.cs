using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

/// <summary>The prizes for inviting friends. Each one needs a certain number of accepted invitations.</summary>
public sealed class ViralSteps
{
    /// <summary>The most friends that a player can have.</summary>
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
            // Without a readable list there are no prizes for invitations, but the game goes on.
            Log.Error("The prizes for invitations can't be read", e);
            return new ViralSteps();
        }
    }
}

/// <summary>A prize for a number of accepted invitations.</summary>
public sealed class ViralPrize
{
    public int invites;
    public string prizeType = "";
    public int prizeSubId;
    public double prizeAmount;

    /// <summary>The id of a text that explains the prize; empty for none.</summary>
    public string infoPopupTranslation = "";

    /// <summary>Null if the game doesn't know this type of prize.</summary>
    [JsonIgnore]
    public LiveOpsPrizeType? prizeTypeEnum => LiveOpsPrize.Read(prizeType);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ViralSteps))]
internal sealed partial class ViralJson : JsonSerializerContext;
