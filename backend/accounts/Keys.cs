using System;
using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Random keys and their hashes. The database only has the hashes, so reading it doesn't help to log in.</summary>
internal static class Keys
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public const int IdLength = 16;

    public static string New() => RandomNumberGenerator.GetString(Letters, 43);

    public static string NewId() => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", IdLength);

    public static string Hash(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
