using System;
using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Random keys, and what is stored of them: whoever reads the database can't use them.</summary>
internal static class Keys
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public const int IdLength = 16;

    public static string New() => RandomNumberGenerator.GetString(Letters, 43);

    public static string NewId() => RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", IdLength);

    public static string Hash(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
