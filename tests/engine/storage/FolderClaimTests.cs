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
}
