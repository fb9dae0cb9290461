/*
 * Checks that a player's folder can be claimed by one game at a time, and that a second start can
 * send a text to the game that holds the claim. Call leaves the text, and TakeCall picks it up on
 * the other side.
 */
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
            // A claim that is held gives null, and a different folder isn't affected. Once the
            // block has disposed the first claim, the folder can be taken again.
            Assert.Null(FolderClaim.Take(temp["player"]));
            using FolderClaim? other = FolderClaim.Take(temp["friend"]);
            Assert.NotNull(other);
        }
        using FolderClaim? next = FolderClaim.Take(temp["player"]);
        Assert.NotNull(next);
    }

    [Fact]
    public void AFolderThatCannotBeCreatedDoesNotStopTheGame()
    {
        using var temp = new TempFolder();
        // A file stands where the folder should be. Take must still return a claim, as null would
        // mean that another game is running.
        File.WriteAllText(temp["file"], "");
        using FolderClaim? claim = FolderClaim.Take(temp["file"]);
        Assert.NotNull(claim);
    }

    [Fact]
    public void ASecondStartCallsTheRunningGameAndLearnsWhetherItAnswers()
    {
        using var temp = new TempFolder();
        using FolderClaim claim = FolderClaim.Take(temp.Path)!;
        Assert.Null(claim.TakeCall());
        string? heard = null;
        Assert.True(FolderClaim.Call(temp.Path, "Hello?", () =>
        {
            // The callback plays the running game while Call waits. Adding null leaves the text as
            // it is, so more rounds do no harm.
            heard += claim.TakeCall();
            return true;
        }));
        Assert.Equal("Hello?", heard);
        int patience = 3;
        // The callback says whether to go on waiting. It returns true at 2 and 1 and false at 0,
        // so Call gives up in the third round.
        Assert.False(FolderClaim.Call(temp.Path, "", () => --patience > 0));
        // The second start has given up its call. The running game must not come to the front for it later.
        Assert.Null(claim.TakeCall());
    }
}
