using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <content>Nobody's progress is lost for good, not even by a wrong choice: whatever is replaced stays in a file.</content>
public static partial class PlayerPrefsManager
{
    /// <summary>Keeps a saved state that something else takes the place of, here or in the cloud.</summary>
    public static void KeepReplaced(Dictionary<string, string> state)
    {
        if (state.Count == 0 || DataFolder.Path is not { } folder)
            return;
        string name = string.Create(CultureInfo.InvariantCulture, $"replaced-{Clock.Now:yyyy-MM-dd-HHmmss}");
        if (Write() is not { } fault)
            return;
        Log.Warn("The saved state that is replaced can't be kept yet: " + fault);
        // As soon as the disk has room again, and before the settings take it: until then they still hold this state.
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
            Log.Info($"Another saved state takes the place of one that is kept. This option brings it back: --restore \"{path}\"");
            return null;
        }
    }

    /// <summary>Puts a state that was kept in the place of this one, which is kept in its turn. The next comparison sends it.</summary>
    public static void Restore(string path)
    {
        try
        {
            using JsonDocument file = JsonDocument.Parse(new MemoryStream(File.ReadAllBytes(path)));
            Dictionary<string, string> state = ReadSettings(file.RootElement) ?? file.RootElement.Deserialize(PlayerPrefsJson.Default.DictionaryStringString) ?? [];
            // Other keys of the store lead to the player's account: no file may change those.
            if (state.Count == 0 || state.ContainsValue(null!) || !PlayerPrefsController.Tables.IsSupersetOf(state.Keys))
                throw new JsonException("It holds no saved state of this game.");
            Replace(state);
            // Nothing that is found later takes its place again unasked.
            if (Settings.Has(SettingsFile.Loss))
                Settings.SetInt(SettingsFile.Loss, SettingsFile.KnownLoss);
            PlayerPrefsController.Init();
            Log.Info("The saved state goes on that was kept in " + path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Error($"{path} can't be restored, and everything stays as it is: {e.Message}");
        }
    }

    /// <summary>The saved state in a whole settings file, such as a player sends; null for any other file. Whoever mends one by hand leaves its sum wrong.</summary>
    private static Dictionary<string, string>? ReadSettings(JsonElement file) =>
        file.ValueKind == JsonValueKind.Object && file.TryGetProperty("texts", out JsonElement texts)
            ? (texts.Deserialize(PlayerPrefsJson.Default.DictionaryStringString) ?? [])
                .Where(static text => text.Key.StartsWith(Prefix, StringComparison.Ordinal) && PlayerPrefsController.Tables.Contains(text.Key[Prefix.Length..]))
                .ToDictionary(static text => text.Key[Prefix.Length..], static text => text.Value)
            : null;

    /// <summary>Writes a whole state over the one that is here.</summary>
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
