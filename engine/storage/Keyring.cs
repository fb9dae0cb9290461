using System;
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The key store of the desktop, with one entry for each player's folder.</summary>
/// <remarks>Send secrets only through pipes: every user of the computer can see the arguments of a program.</remarks>
internal static class Keyring
{
    /// <summary>How long to wait for the store. It may ask the player for its password first.</summary>
    internal static int PatienceMs { get; set; } = 3000;

    /// <summary>The name of the entry: a hash of the folder's path, since the path itself may contain any characters.</summary>
    private static string Account => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DataFolder.Path!)).AsSpan(0, 8));

    private static string Label => Path.GetFileName(DataFolder.Path!);

    /// <summary>Returns null if there is no store, or no entry in it. Throws a <see cref="TimeoutException"/> if the store doesn't answer in time.</summary>
    public static byte[]? Read()
    {
        string? text = null;
        if (OperatingSystem.IsLinux())
            text = Run("secret-tool", ["lookup", "game-folder", Account]);
        else if (OperatingSystem.IsMacOS())
            text = Run("security", ["find-generic-password", "-s", "game-folder", "-a", Account, "-w"]);
        return string.IsNullOrWhiteSpace(text) ? null : Convert.FromBase64String(text.Trim());
    }

    /// <summary>Returns false if there is no store, or if it doesn't accept the secrets in time.</summary>
    public static bool Write(byte[] secrets)
    {
        string text = Convert.ToBase64String(secrets);
        try
        {
            if (OperatingSystem.IsLinux())
                return Run("secret-tool", ["store", "--label=" + Label, "game-folder", Account], text) != null;
            if (OperatingSystem.IsMacOS())
                return Run("security", ["-i"], $"add-generic-password -U -s game-folder -a {Account} -w {text}\n") != null && Read() is { } kept && kept.AsSpan().SequenceEqual(secrets);
        }
        catch (TimeoutException)
        {
            // The caller keeps the secrets in a file instead.
        }
        return false;
    }

    /// <summary>Returns the output of a program; null if the program is missing or fails.</summary>
    private static string? Run(string program, string[] arguments, string input = "")
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        try
        {
            using Process process = Process.Start(start)!;
            process.StandardInput.Write(input);
            process.StandardInput.Close();
            if (!process.WaitForExit(PatienceMs))
            {
                process.Kill();
                throw new TimeoutException("The system's key store doesn't answer.");
            }
            return process.ExitCode == 0 ? process.StandardOutput.ReadToEnd() : null;
        }
        catch (Exception e) when (e is Win32Exception or IOException)
        {
            return null;
        }
    }
}
