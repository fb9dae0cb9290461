/*
 * Tests the chests for won duels: the slots, the crown chest, the choice among three covered
 * prizes and the event for a change of state. The slot and crown tests replace a duel by calling
 * Win on a ChestsManager and let game time pass between the steps.
 */
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The chests for won duels. The game has no duels yet.</summary>
public class PvpTests : RaceTest
{
    /// <summary>
    /// An empty slot can't be opened, and a second chest can't be opened beside the first.
    /// </summary>
    [Fact]
    public void OneChestOpensAtATimeAndEachWinShortensTheWait()
    {
        OpenRace();
        var manager = new ChestsManager();
        manager.TryOpenChest(0);
        Assert.False(manager.chests[0].IsOpening);
        Win(manager);
        Win(manager);
        Assert.Equal(2, manager.chests.Count(static chest => chest.Type is ChestTypes.Bronze or ChestTypes.Silver or ChestTypes.Gold));

        manager.TryOpenChest(0);
        manager.TryOpenChest(1);
        Assert.True(manager.chests[0].IsOpening);
        Assert.False(manager.chests[1].IsOpening);
        Win(manager);
        Win(manager);
        // No time passes during the two wins. The chest is still closed 6 seconds before its full
        // time and ready 3 seconds before it, so together they save between 3 and 6 seconds. A new
        // manager sees the same chest, so its state outlives the first manager.
        Headless.Run(ChestController.OpeningSeconds - 6);
        Assert.True(new ChestsManager().chests[0].IsOpening);
        Headless.Run(3);
        Assert.True(new ChestsManager().chests[0].IsReady);

        manager.TryOpenChest(0);
        Assert.Equal(ChestTypes.None, manager.chests[0].Type);
    }

    [Fact]
    public void FiveWinsFillTheCrownChestWhichThenRests()
    {
        OpenRace();
        var manager = new ChestsManager();
        CrownChestController crown = manager.crownChestController;
        for (int i = 0; i < 5; i++)
        {
            crown.TryOpenChest();
            Assert.False(crown.IsReady);
            Win(manager);
        }
        Assert.True(crown.IsReady);
        crown.TryOpenChest();
        // Right after the opening a win adds nothing. After 22 seconds of rest, wins count again.
        Win(manager);
        Assert.Equal(0f, crown.Progress);
        Headless.Run(22);
        Win(manager);
        Assert.True(crown.Progress > 0f);
        crown.StartChestOpening();
        Assert.Equal(0f, crown.Progress);
    }

    /// <summary>Runs in the developers' scene. The prizes under the other covers are shown only after the choice.</summary>
    [Fact]
    public void OneOfThreeCoveredPrizesIsChosenOnce()
    {
        GameScenes.Open(TrialScene.SceneName);
        Headless.Run(0.5);
        World.Need<PvpRewardsManager>().OnPvpWin();
        Headless.Run(1);
        Finger.TapOn("Cover1");
        // The second tap comes too late: only cover 1 fades at first, and the others follow.
        Finger.TapOn("Cover2");
        Headless.Run(0.8);
        Assert.Equal([1f, 0f, 1f], Covers().Select(static opacity => float.Round(opacity)));
        Headless.Run(1.5);
        Assert.Equal([0f, 0f, 0f], Covers());
        Headless.Run(1.5);
        Assert.False(World.Need<ChooseChestPopup>().Object.Active);
        Assert.Equal(ChestTypes.None, World.Need<PvpRewardsManager>().chestManager.chests[1].Type);

        static float[] Covers() => [.. Enumerable.Range(0, 3).Select(static i => Button.Find("Cover" + i)!.Object.Need<UiGroup>().Opacity)];
    }

    /// <summary>
    /// Without any weight the draw falls back to index 0. If draws follow the weights 3 and 1, the
    /// chance that 60 of them miss index 3 is 0.75 to the power of 60, so the test practically
    /// can't fail by bad luck.
    /// </summary>
    [Theory]
    [InlineData(new int[0], new[] { 0 })]
    [InlineData(new[] { 0, 0 }, new[] { 0 })]
    [InlineData(new[] { 0, 3, 0, 1 }, new[] { 1, 3 })]
    public void AWeightedDrawNeverChoosesAPrizeWithoutWeight(int[] chances, int[] drawn) =>
        Assert.Equal(drawn, Enumerable.Range(0, 60).Select(_ => ChooseChestPopup.SelectPrize(chances)).Distinct().Order());

    /// <summary>
    /// The state is static and must be false at the start: then only the first true and the last
    /// false count, which makes 2. The handler is removed because the event outlives the test.
    /// </summary>
    [Fact]
    public void TheEventComesOnlyIfTheStateChanges()
    {
        int changes = 0;
        Pvp.PvpStateChangedEvent += Count;
        Pvp.IsActive = false;
        Pvp.IsActive = true;
        Pvp.IsActive = true;
        Pvp.IsActive = false;
        Pvp.PvpStateChangedEvent -= Count;
        Assert.Equal(2, changes);

        void Count() => changes++;
    }

    private static void Win(ChestsManager manager)
    {
        manager.AddProgress();
        manager.AddChestToSlot();
    }
}
