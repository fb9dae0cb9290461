using System;
using System.Reflection;

namespace Engine;

/// <summary>The key of the packed tables. The build gives the same key to the game and the packer.</summary>
public static class AESKey
{
    private const string Setting = "ContentKey";
    private const int Length = 24;

    private static string? key;

    public static byte[] GetKey()
    {
        key ??= ReadSetting();
        byte[] bytes = Convert.FromBase64String(key);
        return bytes.Length == Length ? bytes : throw new InvalidOperationException($"The build setting {Setting} holds {bytes.Length} bytes in place of {Length}.");
    }

    private static string ReadSetting()
    {
        foreach (AssemblyMetadataAttribute data in typeof(AESKey).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>())
        {
            if (data.Key == Setting && data.Value is { } value)
                return value;
        }
        throw new InvalidOperationException($"The build setting {Setting} is missing.");
    }
}
