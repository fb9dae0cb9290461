using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;

namespace Engine;

/// <summary>A settings store with its file in the player's data folder, one backup, and unreadable files set aside.</summary>
public sealed class SettingsFile : SettingsStore
{
    public const string Name = "settings.json";

    /// <summary>A setting that stands where no file was readable, until a login has succeeded: the way to the player's account is lost, too.</summary>
    public const string Loss = "SaveLost";

    /// <summary>Its value at first: the copy of the lost progress goes on by itself, if it is found.</summary>
    public const int NewLoss = 1;

    /// <summary>Its value once any progress goes on: what is found later takes its place only if the player says so.</summary>
    public const int KnownLoss = 2;

    /// <summary>For all files together.</summary>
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

    /// <summary>Whether a file that may hold the player's progress can neither be read nor moved: nothing is written over it.</summary>
    internal bool IsBlocked { get; private set; }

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
            if (Changed && !IsBlocked)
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
        patienceEnd = Environment.TickCount64 + PatienceMs;
        // The process may end between the two moves of a flush: then the new file is whole and the old one is the backup.
        string[] files = [path, path + ".new", Backup];
        if (Array.Exists(files, Read))
            return;
        Values.Clear();
        // An earlier start may have set them aside and ended before it wrote anything.
        if (Array.Exists(files, static file => File.Exists(Aside(file, 1))))
            Set(Loss, NewLoss);
    }

    private bool Read(string file)
    {
        if (!File.Exists(file))
            return false;
        string? fault = null;
        // A virus scanner or a backup lets go of it after a moment.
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

    /// <summary>False if another moment may help; a fault in the content is an answer.</summary>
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

    /// <summary>Keeps the content for whoever can mend it, and makes room for a new file.</summary>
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
