/*
 * Checks that Secrets keeps its values over a restart, in a file or in the system's key store, and
 * loses none while either can't be reached. Opening the data folder again stands for a restart,
 * after which the values have to be read anew. The last test needs Linux and replaces the
 * secret-tool program by a script on the PATH.
 */
using System;
using System.IO;
using Xunit;

namespace Engine.Tests;

public class SecretsTests : EngineTest
{
    [Fact]
    public void SecretsLastInAFileThatOnlyTheirOwnerCanRead()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Everybody may read these older files. That must not stay so when secrets are written to them.
        File.WriteAllText(folder["secrets"], "{}");
        File.WriteAllText(folder["secrets.new"], "{}");
        Secrets.Set("token", "ü 1");
        Secrets.Set("other", "2");
        Secrets.Delete("other");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(folder["secrets"]));
        DataFolder.Open(folder.Path);
        Assert.Equal(("ü 1", null), (Secrets.Get("token"), Secrets.Get("other")));

        // The file breaks off in the middle of a value. It then counts as empty, and new secrets
        // can be written over it.
        File.WriteAllText(folder["secrets"], "{\"token\":\"ü");
        DataFolder.Open(folder.Path);
        Assert.Null(Secrets.Get("token"));
        Secrets.Set("token", "new");
        DataFolder.Open(folder.Path);
        Assert.Equal("new", Secrets.Get("token"));
    }

    /// <summary>Another program has locked the file, at first for a moment and then for longer.</summary>
    [Fact]
    public void ALockedFileIsNotOverwritten()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        Secrets.Set("token", "1");
        DataFolder.Open(folder.Path);
        using (Lock())
            Assert.Null(Secrets.Get("token"));
        // The earlier read failed because of the lock. Set must read the file again before it
        // writes, or the token would be lost.
        Secrets.Set("other", "2");
        DataFolder.Open(folder.Path);
        // The file can't be read here, so what it holds is unknown, and Set must leave it alone.
        using (Lock())
            Secrets.Set("third", "3");
        DataFolder.Open(folder.Path);
        Assert.Equal(("1", "2"), (Secrets.Get("token"), Secrets.Get("other")));

        FileStream Lock() => new(folder["secrets"], FileMode.Open, FileAccess.Read, FileShare.None);
    }

    /// <summary>The system's store waits for its password. A script stands in for the program that asks the store.</summary>
    [Fact]
    public void ALockedKeyStoreKeepsWhatItHas()
    {
        if (!OperatingSystem.IsLinux())
            return;
        using var folder = new TempFolder();
        // PATH and the patience hold for the whole process, so both are put back at the end.
        string path = Environment.GetEnvironmentVariable("PATH")!;
        int patience = Keyring.PatienceMs;
        // While the file "locked" exists, the script hangs like a store that waits for its
        // password. Otherwise it keeps its input in the file "entry" and prints that when asked.
        File.WriteAllText(folder["secret-tool"], $"""
            #!/bin/sh
            cd '{folder.Path}'
            [ -e locked ] && exec sleep 60
            if [ $1 = store ]; then cat > entry; else cat entry; fi
            """);
        File.SetUnixFileMode(folder["secret-tool"], UnixFileMode.UserRead | UnixFileMode.UserExecute);
        try
        {
            Environment.SetEnvironmentVariable("PATH", folder.Path + ":" + path);
            // The store is left alone while the clock is stepped by hand.
            Loop.Reset();
            Start(isLocked: false);
            Secrets.Set("server", "1");
            Secrets.Set("token", "2");
            // While the store answers, nothing may be written to the plain file.
            Assert.False(File.Exists(folder["secrets"]));

            Start(isLocked: true);
            Secrets.Set("token", "3");
            Start(isLocked: true);
            // The store is silent, so the server is unknown. The token was set during the lock and
            // must have been kept outside the store.
            Assert.Equal((null, "3"), (Secrets.Get("server"), Secrets.Get("token")));
            Start(isLocked: false);
            // Once the store answers again, both sources are joined, and the later token 3 wins
            // over the store's 2.
            Assert.Equal(("1", "3"), (Secrets.Get("server"), Secrets.Get("token")));

            // The player enters the password after the first question.
            Start(isLocked: true);
            Assert.Null(Secrets.Get("server"));
            Unlock();
            // This Set asks the store again and adds to what it holds. Otherwise it would replace
            // the server and the token there.
            Secrets.Set("third", "4");
            Assert.Equal("1", Secrets.Get("server"));
            Start(isLocked: false);
            Assert.Equal(("1", "3", "4"), (Secrets.Get("server"), Secrets.Get("token"), Secrets.Get("third")));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
            Keyring.PatienceMs = patience;
        }

        // Unlocking comes first, as it also resets the patience. With a patience of 0 the test
        // needn't wait for the hanging script.
        void Start(bool isLocked)
        {
            Unlock();
            if (isLocked)
            {
                File.WriteAllText(folder["locked"], "");
                Keyring.PatienceMs = 0;
            }
            DataFolder.Open(folder.Path);
        }

        void Unlock()
        {
            // File.Delete does nothing if the file isn't there, so unlocking twice is fine.
            File.Delete(folder["locked"]);
            Keyring.PatienceMs = 60_000;
        }
    }
}
