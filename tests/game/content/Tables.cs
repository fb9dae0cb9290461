using Engine;

namespace Game.Tests;

/// <summary>Puts tables into the player's folder as if they had been downloaded.</summary>
internal static class Tables
{
    public static void Download(string name, string plain)
    {
        using var cipher = new SimpleAes();
        string stored = cipher.Encrypt(plain);
        ContentManager.SaveContentRemote(name, stored, SHA256Encryption.SHA256HashString(stored));
    }
}
