using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

namespace Quorvi.ProjectPluginParameters;

/// <summary>The settings for the platform that the game was built for, such as the addresses of services.</summary>
public sealed class ParameterManager
{
    private const string CurrentResource = "project-plugin-params-current";
    private const string ConfigResource = "project-plugin-params-config-";

    private static ParameterManager? instance;

    private readonly ParameterConfig? currentConfig = LoadConfig();

    private ParameterManager()
    {
    }

    public static ParameterManager Instance
    {
        get
        {
            EnsureInstance();
            return instance!;
        }
    }

    /// <summary>Throws if the platform has no table.</summary>
    internal ParameterConfig Config =>
        currentConfig ?? throw new InvalidOperationException($"There are no plugin parameters for the platform '{GetCurrentPlatformString()}'.");

    public static void EnsureInstance() => instance ??= new ParameterManager();

    public static ParameterConfig? LoadConfig()
    {
        // Most editors end a file with a line break, which is no part of the platform's name.
        string path = $"documents/{ConfigResource}{GetCurrentPlatformString().TrimEnd()}.json";
        return Assets.Exists(path) ? ParameterConfig.FromJson(Assets.Text(path)) : null;
    }

    public static string GetCurrentPlatformString()
    {
        string path = $"documents/{CurrentResource}.txt";
        return Assets.Exists(path) ? Assets.Text(path) : "";
    }

    public string Get(string key) => Config.Get(key);

    public bool GetBool(string key) => Get(key) is "YES" or "true";

    public int GetInt(string key) => int.TryParse(Get(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;

    public Dictionary<string, string> GetAll(Predicate<string>? predicate) => Config.GetAll(predicate);
}
