using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The chests of won duels, which no duel brings yet.</summary>
public class PvpTests : RaceTest
{
    [Fact]
    public void OneChestOpensAtATimeAndAWinHurriesIt()
    {
        OpenRace();
        var manager = new ChestsManager();
        manager.TryOpenChest(0);
        Assert.False(manager.chests[0].IsOpening);
        manager.OnPvpWin();
        manager.OnPvpWin();
        Assert.Equal(2, manager.chests.Count(static chest => chest.Type is ChestTypes.Bronze or ChestTypes.Silver or ChestTypes.Gold));

        manager.TryOpenChest(0);
        manager.TryOpenChest(1);
        Assert.True(manager.chests[0].IsOpening);
        Assert.False(manager.chests[1].IsOpening);
        manager.OnPvpWin();
        manager.OnPvpWin();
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
            manager.OnPvpWin();
        }
        Assert.True(crown.IsReady);
        crown.TryOpenChest();
        manager.OnPvpWin();
        Assert.Equal(0f, crown.Progress);
        Headless.Run(22);
        manager.OnPvpWin();
        Assert.True(crown.Progress > 0f);
    }

    [Fact]
    public void WhoListensHearsOfAChangeOnly()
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
}
