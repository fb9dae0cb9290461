using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <content>Writes replaced saved states to files, so that no progress is lost for good.</content>
public static partial class PlayerPrefsManager
{
    /// <summary>Writes a saved state to a file when the player goes on with another one.</summary>
    public static void KeepReplaced(Dictionary<string, string> state)
    {
        if (state.Count == 0 || DataFolder.Path is not { } folder)
            return;
        string name = string.Create(CultureInfo.InvariantCulture, $"replaced-{Clock.Now:yyyy-MM-dd-HHmmss}");
        if (Write() is not { } fault)
            return;
        Log.Warn("The replaced saved state can't be written to a file yet: " + fault);
        // Writing the settings may replace the last copy of this state. So try again before each write.
        Settings.Flushing += TryAgain;

        void TryAgain()
        {
            if (Write() == null)
                Settings.Flushing -= TryAgain;
        }

        string? Write()
        {
            string path = Path.Combine(folder, name + ".json");
            for (int more = 2; File.Exists(path); more++)
                path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{name}-{more}.json"));
            try
            {
                DataFolder.Replace(path, JsonValues.ToUtf8(state));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return e.Message;
            }
            Log.Info($"A saved state was replaced and kept in a file. This option brings it back: --restore \"{path}\"");
            return null;
        }
    }

    /// <summary>Replaces the current state with the one in this file. The current state is kept in another file.</summary>
    public static void Restore(string path)
    {
        try
        {
            using JsonDocument file = JsonDocument.Parse(new MemoryStream(File.ReadAllBytes(path)));
            Dictionary<string, string> state = ReadSettings(file.RootElement) ?? file.RootElement.Deserialize(PlayerPrefsJson.Default.DictionaryStringString) ?? [];
            // Other keys in the settings lead to the player's account. No file may change those.
            if (state.Count == 0 || state.ContainsValue(null!) || !PlayerPrefsController.Tables.IsSupersetOf(state.Keys))
                throw new JsonException("It holds no saved state of this game.");
            Replace(state);
            // If the settings were lost, the cloud's copy would otherwise replace the restored state without asking the player.
            if (Settings.Has(SettingsFile.Loss))
                Settings.SetInt(SettingsFile.Loss, SettingsFile.KnownLoss);
            PlayerPrefsController.Init();
            Log.Info("Restored the saved state from " + path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Error($"{path} can't be restored, and everything stays as it is: {e.Message}");
        }
    }

    /// <summary>The saved state in a settings file; null for other files. The checksum isn't checked: a repair by hand makes it wrong.</summary>
    private static Dictionary<string, string>? ReadSettings(JsonElement file) =>
        file.ValueKind == JsonValueKind.Object && file.TryGetProperty("texts", out JsonElement texts)
            ? (texts.Deserialize(PlayerPrefsJson.Default.DictionaryStringString) ?? [])
                .Where(static text => text.Key.StartsWith(Prefix, StringComparison.Ordinal) && PlayerPrefsController.Tables.Contains(text.Key[Prefix.Length..]))
                .ToDictionary(static text => text.Key[Prefix.Length..], static text => text.Value)
            : null;

    /// <summary>Replaces the whole state on this device.</summary>
    private static void Replace(Dictionary<string, string> state)
    {
        PlayerPrefsController.SaveAll();
        var here = new Dictionary<string, string>();
        foreach (string key in Keys)
        {
            here[key] = Get(key, "");
            if (!state.ContainsKey(key))
                Settings.Delete(Prefix + key);
        }
        KeepReplaced(here);
        foreach ((string key, string value) in state)
            Settings.SetString(Prefix + key, value);
        keys = [.. state.Keys];
        SaveKeys();
    }
}
