using System;
using System.Globalization;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>Writes the game's messages to the console and to a log file, and counts the errors.</summary>
public static class Log
{
    private static readonly object gate = new();
    private static Journal? file;

    /// <summary>The number of logged errors since the last <see cref="TakeError"/>. <see cref="Reset"/> doesn't change it.</summary>
    public static int Errors { get; private set; }

    /// <summary>Empty if there was no error since the last <see cref="TakeError"/>.</summary>
    public static string LastError { get; private set; } = "";

    /// <summary>Whether lines are also printed to the console.</summary>
    public static bool Echo { get; set; } = true;

    /// <summary>Raised for every line, for tests and for tools/check.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warn(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string where, Exception exception) =>
        Write(LogLevel.Error, where + ": " + exception);

    /// <summary>Returns the latest error and sets the count to 0. For tests that cause an error on purpose.</summary>
    public static string TakeError()
    {
        lock (gate)
        {
            string taken = LastError;
            (Errors, LastError) = (0, "");
            return taken;
        }
    }

    /// <summary>Also writes all lines to this file. When it is full, a new one begins.</summary>
    public static void ToFile(string path)
    {
        lock (gate)
        {
            file?.Dispose();
            file = new Journal(path);
        }
    }

    public static void Reset()
    {
        lock (gate)
        {
            Written = null;
            file?.Dispose();
            file = null;
        }
    }

    private static void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            if (level == LogLevel.Error)
            {
                Errors++;
                LastError = message;
            }
            string line = Clock.UtcNow.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture) + " " + level switch
            {
                LogLevel.Error => "error ",
                LogLevel.Warning => "warning ",
                _ => "",
            } + message;
            if (Echo)
                Print(level, line);
            file?.Write(Encoding.UTF8.GetBytes(line + Environment.NewLine));
        }
        Written?.Invoke(level, message);
    }

    private static void Print(LogLevel level, string line)
    {
        try
        {
            (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal was closed. Go on without it, because the game still has to save.
            Echo = false;
        }
    }
}

/// <summary>How serious a log line is.</summary>
public enum LogLevel
{
    Info,
    Warning,
    Error,
}
