using System;
using System.Security.Cryptography;

namespace Backend;

/// <summary>Salted and slow to try: PBKDF2. Costs a tenth of a second, so it is never done within a transaction.</summary>
internal static class Passwords
{
    private const int Rounds = 210_000;
    private const int SaltLength = 16;
    private const int HashLength = 32;

    public static string Keep(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return Convert.ToBase64String([.. salt, .. Hash(password, salt)]);
    }

    public static bool Fits(string password, string kept)
    {
        byte[] both = Convert.FromBase64String(kept);
        return CryptographicOperations.FixedTimeEquals(Hash(password, both.AsSpan(0, SaltLength)), both.AsSpan(SaltLength));
    }

    private static byte[] Hash(string password, ReadOnlySpan<byte> salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, HashLength);
}
