using System;
using System.Security.Cryptography;
using System.Threading;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Hashes passwords. Each hash takes a tenth of a second on purpose, so never compute one within a transaction.</summary>
internal sealed class Passwords
{
    private const int Rounds = 210_000;
    private const int SaltLength = 16;
    private const int HashLength = 32;

    /// <summary>How many calls may compute a hash or wait for one at the same time. Further calls are refused.</summary>
    private const int LongestQueue = 20;

    private readonly SemaphoreSlim turn = new(Math.Max(1, Environment.ProcessorCount / 4));
    private int present;

    public Task<string> Keep(string password) => InTurn(() =>
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return Convert.ToBase64String([.. salt, .. Hash(password, salt)]);
    });

    /// <param name="kept">The stored hash. If it is empty, no password fits.</param>
    /// <param name="count">Called before the check. It may throw to refuse the check.</param>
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
