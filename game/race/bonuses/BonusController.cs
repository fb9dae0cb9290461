/*
 * Keeps two running totals in one Bonuses object, which is read from the preferences on first use
 * and written back as JSON after each addition. When the preferences are replaced, the object in
 * memory is dropped and the next access reads the new text.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

/// <summary>Saves the permanent bonuses that live events give. They only grow.</summary>
public sealed partial class BonusController : Component
{
    private const string BonusKey = "currentBonusJson";

    private Bonuses? currentBonus;

    public static BonusController Instance =>
        World.One<BonusController>() ?? SceneObject.With<BonusController>();

    private Bonuses CurrentBonus => currentBonus ??= Read(PlayerPrefsController.GetString(BonusKey, ""));

    public void AddCollectBonus(int amount)
    {
        CurrentBonus.additionalCollectForBoss += amount;
        SaveData();
    }

    public void AddPerformanceBonus(float percent)
    {
        // The bonus arrives in percent but is kept as a share, so 5 adds 0.05.
        CurrentBonus.performanceBonus += percent / 100f;
        PlayerGearScoreController.SetGearScoreDirty();
        SaveData();
    }

    public int GetCollectBonus() => CurrentBonus.additionalCollectForBoss;

    public float GetPerformanceBonus() => CurrentBonus.performanceBonus;

    public void SaveData() => PlayerPrefsController.SetString(BonusKey, JsonSerializer.Serialize(CurrentBonus, BonusJson.Default.Bonuses));

    protected override void OnCreated() => PlayerPrefsController.Replaced += Forget;

    protected override void OnDestroyed() => PlayerPrefsController.Replaced -= Forget;

    /// <summary>
    /// If the old object stayed, the next addition would write its totals over the replaced
    /// preferences.
    /// </summary>
    private void Forget() => currentBonus = null;

    private static Bonuses Read(string json)
    {
        // Empty text isn't valid JSON, so without this check a player who has no bonuses yet would
        // cause a logged error.
        if (json.Length == 0)
            return new Bonuses();
        try
        {
            return JsonSerializer.Deserialize(json, BonusJson.Default.Bonuses) ?? new Bonuses();
        }
        catch (JsonException e)
        {
            Log.Error(BonusKey, e);
            return new Bonuses();
        }
    }

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(Bonuses))]
    private sealed partial class BonusJson : JsonSerializerContext;
}
