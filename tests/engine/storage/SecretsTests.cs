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

        File.WriteAllText(folder["secrets"], "{\"token\":\"ü");
        DataFolder.Open(folder.Path);
        Assert.Null(Secrets.Get("token"));
        Secrets.Set("token", "new");
        DataFolder.Open(folder.Path);
        Assert.Equal("new", Secrets.Get("token"));
    }
}
