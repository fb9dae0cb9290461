/*
 * Stores one block of secret bytes in the player's data folder, for Secrets to use when the
 * system's key store doesn't take them. On Windows the bytes pass through the system's encryption;
 * elsewhere they are stored as they are, and DataFolder.Replace gives the file rights for its
 * owner only. Without a data folder, reading gives null, and writing and deleting do nothing.
 */
using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine;

/// <summary>The file for secrets, protected from other users of the computer.</summary>
internal static partial class SecretFile
{
    private const string Name = "secrets";

    private static string? Place => DataFolder.Path is { } folder ? Path.Combine(folder, Name) : null;

    /// <summary>Returns null if there is no file, or only one that can never be read here. Throws an <see cref="IOException"/> if it is locked.</summary>
    public static byte[]? Read()
    {
        if (Place is not { } path || !File.Exists(path))
            return null;
        // An IOException passes through, because Secrets then marks the file as locked and doesn't
        // overwrite it.
        try
        {
            byte[] stored = File.ReadAllBytes(path);
            return OperatingSystem.IsWindows() ? Windows.Convert(stored, protect: false) : stored;
        }
        catch (Exception e) when (e is UnauthorizedAccessException or CryptographicException)
        {
            Log.Warn("The stored keys can't be read: " + e.Message);
            return null;
        }
    }

    /// <summary>
    /// A failure is only logged, so the caller can't tell that the secrets remain in memory alone.
    /// </summary>
    public static void Write(byte[] secrets)
    {
        if (Place is not { } path)
            return;
        try
        {
            DataFolder.Replace(path, OperatingSystem.IsWindows() ? Windows.Convert(secrets, protect: true) : secrets);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Warn("Keys can't be stored: " + e.Message);
        }
    }

    /// <summary>
    /// Secrets calls this once the key store has taken all values: a file left behind would count
    /// as newer.
    /// </summary>
    public static void Delete()
    {
        if (Place is { } path)
            File.Delete(path);
    }

    /// <summary>The encryption of Windows, whose key belongs to the user's login.</summary>
    private static unsafe partial class Windows
    {
        private const int NoWindows = 1;

        public static byte[] Convert(byte[] data, bool protect)
        {
            // Pinned, so that the garbage collector can't move the array while the system reads it
            // through the pointer.
            fixed (byte* bytes = data)
            {
                var from = new Blob { Length = data.Length, Bytes = bytes };
                Blob to;
                int done = protect ? CryptProtectData(&from, null, null, null, null, NoWindows, &to) : CryptUnprotectData(&from, null, null, null, null, NoWindows, &to);
                if (done == 0)
                    throw new CryptographicException(Marshal.GetLastPInvokeError());
                // The system allocated this result, so it is copied to a managed array before its
                // memory is released.
                byte[] result = new ReadOnlySpan<byte>(to.Bytes, to.Length).ToArray();
                Marshal.FreeHGlobal((nint)to.Bytes);
                return result;
            }
        }

        [LibraryImport("crypt32", SetLastError = true)]
        private static partial int CryptProtectData(Blob* from, char* label, void* extra, void* reserved, void* prompt, int flags, Blob* to);

        [LibraryImport("crypt32", SetLastError = true)]
        private static partial int CryptUnprotectData(Blob* from, char** label, void* extra, void* reserved, void* prompt, int flags, Blob* to);

        /// <summary>
        /// The system reads and fills this struct directly, so the order and types of its fields
        /// must stay.
        /// </summary>
        private struct Blob
        {
            public int Length;
            public byte* Bytes;
        }
    }
}
