using System.IO;
using Xunit;

namespace Engine.Tests;

public sealed class FolderClaimTests
{
    [Fact]
    public void AFolderBelongsToOneGameAtATime()
    {
        using var temp = new TempFolder();
        using (FolderClaim? first = FolderClaim.Take(temp["player"]))
        {
            Assert.NotNull(first);
            Assert.Null(FolderClaim.Take(temp["player"]));
            using FolderClaim? other = FolderClaim.Take(temp["friend"]);
            Assert.NotNull(other);
        }
        using FolderClaim? next = FolderClaim.Take(temp["player"]);
        Assert.NotNull(next);
    }

    [Fact]
    public void AFolderThatCantBeMadeKeepsNobodyFromPlaying()
    {
        using var temp = new TempFolder();
        File.WriteAllText(temp["file"], "");
        using FolderClaim? claim = FolderClaim.Take(temp["file"]);
        Assert.NotNull(claim);
    }

    [Fact]
    public void ASecondStartCallsTheFirstOneAndLearnsWhetherItHears()
    {
        using var temp = new TempFolder();
        using FolderClaim claim = FolderClaim.Take(temp.Path)!;
        Assert.Null(claim.TakeCall());
        string? heard = null;
        Assert.True(FolderClaim.Call(temp.Path, "Hello?", () =>
        {
            heard += claim.TakeCall();
            return true;
        }));
        Assert.Equal("Hello?", heard);
        int patience = 3;
        Assert.False(FolderClaim.Call(temp.Path, "", () => --patience > 0));
        // Nobody comes to the front for a call that was given up.
        Assert.Null(claim.TakeCall());
    }
}
