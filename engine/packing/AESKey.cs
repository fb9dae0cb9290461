using System;
using System.Reflection;

namespace Engine;

/// <summary>The key of the packed tables. It comes from the build, so that game and packer always hold the same.</summary>
public static class AESKey
{
    private const string setting = "ContentKey";
    private const int length = 24;

    private static string? key;

    public static byte[] GetKey()
    {
        key ??= ReadSetting();
        byte[] bytes = Convert.FromBase64String(key);
        return bytes.Length == length ? bytes : throw new InvalidOperationException($"The build setting {setting} holds {bytes.Length} bytes in place of {length}.");
    }

    private static string ReadSetting()
    {
        foreach (AssemblyMetadataAttribute data in typeof(AESKey).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>())
        {
            if (data.Key == setting && data.Value is { } value)
                return value;
        }
        throw new InvalidOperationException($"The build setting {setting} is missing.");
    }
}
