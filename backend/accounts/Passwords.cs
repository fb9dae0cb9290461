using System;
using System.Security.Cryptography;
using System.Threading;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Salted and slow to try: PBKDF2. Costs a tenth of a second of a processor, so it is never done within a transaction, and few do it at a time.</summary>
internal sealed class Passwords
{
    private const int Rounds = 210_000;
    private const int SaltLength = 16;
    private const int HashLength = 32;

    /// <summary>Whoever comes after so many others would wait for longer than a second.</summary>
    private const int LongestQueue = 20;

    private readonly SemaphoreSlim turn = new(Math.Max(1, Environment.ProcessorCount / 4));
    private int present;

    public Task<string> Keep(string password) => InTurn(() =>
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return Convert.ToBase64String([.. salt, .. Hash(password, salt)]);
    });

    /// <param name="kept">Empty for a name that nobody has: then none fits.</param>
    /// <param name="count">Runs once it is sure that the password will be looked at, and may refuse it.</param>
    public Task<bool> Fits(string password, string kept, Func<Task>? count = null) => InTurn(() =>
    {
        if (kept.Length == 0)
            return false;
        byte[] both = Convert.FromBase64String(kept);
        return CryptographicOperations.FixedTimeEquals(Hash(password, both.AsSpan(0, SaltLength)), both.AsSpan(SaltLength));
    }, count);

    private static byte[] Hash(string password, ReadOnlySpan<byte> salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, HashLength);

    private async Task<T> InTurn<T>(Func<T> work, Func<Task>? before = null)
    {
        try
        {
            if (Interlocked.Increment(ref present) > LongestQueue)
                throw new Refusal(Refusal.TooManyRequests, "Too many are signing in; try again in a minute");
            if (before != null)
                await before();
            await turn.WaitAsync();
            try
            {
                return work();
            }
            finally
            {
                turn.Release();
            }
        }
        finally
        {
            Interlocked.Decrement(ref present);
        }
    }
}
