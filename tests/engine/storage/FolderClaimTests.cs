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
        Assert.False(claim.WasCalled());
        int heard = 0;
        Assert.True(FolderClaim.Call(temp.Path, () =>
        {
            heard += claim.WasCalled() ? 1 : 0;
            return true;
        }));
        Assert.Equal(1, heard);
        int patience = 3;
        Assert.False(FolderClaim.Call(temp.Path, () => --patience > 0));
        // Nobody comes to the front for a call that was given up.
        Assert.False(claim.WasCalled());
    }
}
