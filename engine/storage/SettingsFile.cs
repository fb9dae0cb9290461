using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;

namespace Engine;

/// <summary>A settings store that is saved to a file, with one backup. Unreadable files are renamed and kept.</summary>
public sealed class SettingsFile : SettingsStore
{
    public const string Name = "settings.json";

    /// <summary>This setting says that all settings files were unreadable. The next login deletes it.</summary>
    public const string Loss = "SaveLost";

    /// <summary>
    /// Value of <see cref="Loss"/> at first: if the service finds a copy of the lost progress, the game uses it without asking.
    /// </summary>
    public const int NewLoss = 1;

    /// <summary>Value of <see cref="Loss"/> once there may be new progress: the game then asks the player before it uses a copy.</summary>
    public const int KnownLoss = 2;

    /// <summary>How long to wait for locked files, for all of them together.</summary>
    private const int PatienceMs = 2000;

    private readonly string path;
    private readonly Lock snapshots = new();
    private readonly Lock disk = new();
    private readonly List<Action> waiting = [];
    private KeyValuePair<string, object>[] latest = [];
    private long latestNumber;
    private long writtenNumber;
    private bool queued;
    private long patienceEnd;

    private SettingsFile(string folder) => path = Path.Combine(folder, Name);

    /// <summary>True if an unreadable file couldn't be renamed. Then nothing is saved, so that this file isn't lost.</summary>
    internal bool IsBlocked { get; private set; }

    private string Backup => path + ".backup";

    /// <summary>
    /// Loads the first readable file of these: settings, ".new", backup. If there is none, the store is empty or only contains
    /// <see cref="Loss"/>.
    /// </summary>
    public static SettingsFile Open(string folder)
    {
        var store = new SettingsFile(folder);
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            store.Report(e);
        }
        store.Load();
        return store;
    }

    public override void Flush()
    {
        if (!TakeSnapshot())
            return;
        lock (snapshots)
        {
            if (queued)
                return;
            queued = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(static store => store.WriteLatest(), this, preferLocal: false);
    }

    public override void FlushNow()
    {
        if (TakeSnapshot())
            WriteLatest();
    }

    public override void WhenKept(Action then)
    {
        // While frames are stepped by hand, any number of them could pass before the background thread has written.
        if (Clock.IsByHand)
            FlushNow();
        lock (snapshots)
        {
            // If nothing can be saved at all, the call would wait forever: make it anyway.
            if (Interlocked.Read(ref writtenNumber) < latestNumber && !DataFolder.IsClosed)
            {
                waiting.Add(then);
                return;
            }
        }
        Loop.Post(then);
    }

    /// <summary>Copies the present values for the next write. Returns false if there is nothing to write.</summary>
    private bool TakeSnapshot()
    {
        lock (snapshots)
        {
            if (Changed && !IsBlocked)
            {
                latest = [.. Values];
                latestNumber++;
                Changed = false;
            }
            return Interlocked.Read(ref writtenNumber) < latestNumber;
        }
    }

    /// <summary>
    /// Runs on a background thread, or on the thread that calls <see cref="FlushNow"/>. An older state never replaces a newer one.
    /// </summary>
    internal void WriteLatest()
    {
        lock (disk)
        {
            KeyValuePair<string, object>[] values;
            long number;
            lock (snapshots)
            {
                queued = false;
                values = latest;
                number = latestNumber;
            }
            if (number != writtenNumber)
                Write(values, number);
            TellWaiting();
        }
    }

    private void Write(KeyValuePair<string, object>[] values, long number)
    {
        try
        {
            DataFolder.Replace(path, SettingsText.Write(values), Backup);
            Interlocked.Exchange(ref writtenNumber, number);
            Problem = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report(e);
        }
    }

    private void TellWaiting()
    {
        lock (snapshots)
        {
            // The calls may wait for values that aren't on disk yet.
            if (writtenNumber < latestNumber)
                return;
            waiting.ForEach(Loop.Post);
            waiting.Clear();
        }
    }

    /// <summary>Logs each new reason only once, because the game tries again with every flush.</summary>
    private void Report(Exception e)
    {
        if (Problem != e.Message)
            Log.Warn("The settings can't be saved: " + e.Message);
        Problem = e.Message;
    }

    private void Load()
    {
        patienceEnd = Environment.TickCount64 + PatienceMs;
        // If the process ended between the two moves of DataFolder.Replace, the ".new" file is newer than the backup.
        string[] files = [path, path + ".new", Backup];
        if (Array.Exists(files, Read))
            return;
        Values.Clear();
        // No file could be read. If one was set aside as damaged, now or at an earlier start, the player has lost their progress.
        // A damaged ".new" file alone is a first save that was never finished, for example because the disk was full.
        if (File.Exists(Aside(path, 1)) || File.Exists(Aside(Backup, 1)))
            Set(Loss, NewLoss);
    }

    private bool Read(string file)
    {
        if (!File.Exists(file))
            return false;
        string? fault = null;
        // A virus scanner or a backup program may lock the file for a moment.
        SpinWait.SpinUntil(() => TryRead(file, out fault), (int)Math.Max(patienceEnd - Environment.TickCount64, 0));
        if (fault != null)
        {
            SetAside(file, fault);
            return false;
        }
        if (file == path)
            return true;
        Changed = true;
        Log.Warn($"The settings come from {Path.GetFileName(file)}.");
        return true;
    }

    /// <summary>Returns false if another try may help. For damaged content, the method returns true and a fault.</summary>
    private bool TryRead(string file, out string? fault)
    {
        try
        {
            fault = SettingsText.Read(File.ReadAllBytes(file), Values);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            fault = "can't be read: " + e.Message.TrimEnd('.');
            return false;
        }
    }

    /// <summary>Renames an unreadable file instead of deleting it: perhaps it can be repaired by hand.</summary>
    private void SetAside(string file, string fault)
    {
        int number = 1;
        while (File.Exists(Aside(file, number)))
            number++;
        try
        {
            File.Move(file, Aside(file, number));
            Log.Warn($"{Path.GetFileName(file)} {fault}. It is kept as {Path.GetFileName(Aside(file, number))}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            IsBlocked = true;
            Log.Warn($"{Path.GetFileName(file)} {fault}. It can't be moved either, so nothing is saved: {e.Message}");
        }
    }

    private static string Aside(string file, int number) => $"{file}.aside-{number}";
}
