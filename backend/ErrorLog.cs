using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;

namespace Backend;

/// <summary>Logs errors: in full the first time, then in one line each minute while the same error repeats.</summary>
internal sealed class ErrorLog(ServiceSettings settings)
{
    private const int MostKinds = 200;
    private static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, (DateTimeOffset Since, int Count)> known = [];

    public void Add(string request, Exception error)
    {
        Exception cause = error.GetBaseException();
        string kind = cause.GetType().Name + ": " + cause.Message;
        DateTimeOffset now = settings.Clock.GetUtcNow();
        string line;
        lock (known)
        {
            if (!known.TryGetValue(kind, out (DateTimeOffset Since, int Count) before))
            {
                if (known.Count == MostKinds)
                    known.Clear();
                // For damaged data the message says enough: the stack trace wouldn't help.
                line = $"{request} failed: {(cause is InvalidDataException ? cause.Message : error)}";
            }
            else if ((now - before.Since).Duration() < pause)
            {
                known[kind] = (before.Since, before.Count + 1);
                return;
            }
            else
            {
                line = string.Create(CultureInfo.InvariantCulture, $"{request} failed, and {before.Count} requests since {before.Since:HH:mm:ss}: {kind}");
            }
            known[kind] = (now, 0);
        }
        (settings.LogError ?? settings.Log)?.Invoke(line);
    }
}
