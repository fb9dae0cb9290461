using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;

namespace Engine;

/// <summary>A settings store with its file in the player's data folder, one backup, and damaged files set aside.</summary>
public sealed class SettingsFile : SettingsStore
{
    public const string Name = "settings.json";

    private readonly string path;
    private readonly Lock snapshots = new();
    private readonly Lock disk = new();
    private readonly List<Action> waiting = [];
    private KeyValuePair<string, object>[] latest = [];
    private long latestNumber;
    private long writtenNumber;
    private bool queued;
    private bool hasDamage;

    private SettingsFile(string folder) => path = Path.Combine(folder, Name);

    private string Backup => path + ".backup";

    /// <summary>Loads the newest file that is whole. Never fails: without one the player starts anew.</summary>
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
        // A run stepped by hand would play on for nobody knows how long.
        if (Clock.IsByHand)
            FlushNow();
        lock (snapshots)
        {
            // Where nothing can be kept, nobody waits for it.
            if (Interlocked.Read(ref writtenNumber) < latestNumber && !DataFolder.IsClosed)
            {
                waiting.Add(then);
                return;
            }
        }
        Loop.Post(then);
    }

    /// <summary>Keeps all values as they are at this moment; false if all of them are on disk.</summary>
    private bool TakeSnapshot()
    {
        lock (snapshots)
        {
            if (Changed)
            {
                latest = [.. Values];
                latestNumber++;
                Changed = false;
            }
            return Interlocked.Read(ref writtenNumber) < latestNumber;
        }
    }

    /// <summary>On a worker or, when the game pauses or ends, on the main thread; an older state never replaces a newer one.</summary>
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
            // Those who wait may mean values that only the next write takes along, or this one has failed.
            if (writtenNumber < latestNumber)
                return;
            waiting.ForEach(Loop.Post);
            waiting.Clear();
        }
    }

    /// <summary>Once for each new reason: the game tries again with every flush.</summary>
    private void Report(Exception e)
    {
        if (Problem != e.Message)
            Log.Warn("The settings can't be saved: " + e.Message);
        Problem = e.Message;
    }

    private void Load()
    {
        // The process may end between the two moves of a flush: then the new file is whole and the old one is the backup.
        if (Read(path) || Read(path + ".new") || Read(Backup))
            return;
        Values.Clear();
        if (hasDamage)
            Lost = Path.GetDirectoryName(path);
    }

    private bool Read(string file)
    {
        if (!File.Exists(file))
            return false;
        string? fault;
        try
        {
            fault = SettingsText.Read(File.ReadAllBytes(file), Values);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            fault = "can't be read: " + e.Message;
        }
        if (fault == null)
        {
            if (file == path)
                return true;
            Changed = true;
            Log.Warn($"The settings come from {Path.GetFileName(file)}.");
            return true;
        }
        SetAside(file, fault);
        return false;
    }

    /// <summary>Keeps the content for whoever can mend it, and makes room for a new file.</summary>
    private void SetAside(string file, string fault)
    {
        hasDamage = true;
        int number = 1;
        while (File.Exists($"{file}.damaged-{number}"))
            number++;
        string aside = $"{file}.damaged-{number}";
        Log.Warn($"{Path.GetFileName(file)} {fault}. It is kept as {Path.GetFileName(aside)}.");
        try
        {
            File.Move(file, aside);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report(e);
        }
    }
}
