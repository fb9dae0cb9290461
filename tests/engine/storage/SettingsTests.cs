/*
 * Checks when the static Settings hand their values to a store, and how flags, long numbers and
 * arrays are converted. CountingStore takes the place of the disk: it counts flushes and notes the
 * values visible at that moment. The tests drive the loop through frames, pauses, idle rounds and
 * quitting, then compare those notes. The loop is reset before and after a test because its state
 * is static.
 */
using System;
using Xunit;

namespace Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    public SettingsTests() => Loop.Reset();

    public void Dispose() => Loop.Reset();

    [Fact]
    public void ValuesHeldBackAreHandedOverBeforeEveryFlushAndBeforeTheGamePausesOrEnds()
    {
        var store = new CountingStore();
        Settings.Store = store;
        int handedOver = 0;
        // The handler asks for a flush while one is being prepared. That must neither repeat the
        // flush nor start another in the next frames.
        Settings.Flushing += () =>
        {
            Settings.SetInt("held back", ++handedOver);
            Settings.Flush();
        };

        Settings.Flush();
        Headless.Frames(3);
        Assert.Equal((1, 0), (store.Flushes, store.WaitedFor));
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        // Pausing uses the flush that waits and leaves the ordinary count at 1. Resuming adds
        // nothing.
        Assert.Equal((1, 1), (store.Flushes, store.WaitedFor));
        Loop.Quit();

        Assert.Equal((1, 2), (store.Flushes, store.WaitedFor));
        // The handler ran for the frame, the pause and the end, each time before the store's
        // flush, so the last flush saw 3.
        Assert.Equal(3, store.SeenAtFlush);
    }

    [Fact]
    public void FlagsLongNumbersAndArraysComeBackAsStored()
    {
        Settings.SetBool("flag", true);
        Settings.SetLong("long", long.MinValue);
        Settings.SetInts("ints", [-1, 0, int.MaxValue]);
        Settings.SetInts("no ints", []);
        Settings.SetBools("bools", [true, false, true]);
        Settings.SetString("foreign", "1,x");

        Assert.True(Settings.GetBool("flag"));
        Assert.Equal(long.MinValue, Settings.GetLong("long", 3));
        Assert.Equal([-1, 0, int.MaxValue], Settings.GetInts("ints"));
        // The length 4 serves for missing or unreadable values. A stored empty array stays empty.
        Assert.Empty(Settings.GetInts("no ints", 4));
        Assert.Equal([true, false, true], Settings.GetBools("bools"));

        Assert.True(Settings.GetBool("missing", true));
        Assert.Equal(3L, Settings.GetLong("foreign", 3));
        // One bad part spoils the whole array: "1,x" gives two zeros and not 1 and 0.
        Assert.Equal([0, 0], Settings.GetInts("foreign", 2));
        Assert.Equal(new bool[25], Settings.GetBools("foreign", 25));
        Assert.Equal(new bool[25], Settings.GetBools("missing", 25));
    }

    /// <summary>Code may ask for a flush between the price and the goods of a purchase.</summary>
    [Fact]
    public void ChangesOfOneFrameAreWrittenTogether()
    {
        var store = new CountingStore();
        Settings.Store = store;
        Loop.Post(static () =>
        {
            Settings.SetInt("price", 1);
            Settings.Flush();
            Settings.SetInt("goods", 1);
            Settings.Flush();
        });
        Headless.Frames(2);
        Assert.Equal((1, 1, 1), (store.Flushes, store.Prices, store.Goods));

        // These changes are made after a frame has saved, as happens while a scene is built. The next frame saves them together.
        Settings.SetInt("price", 2);
        // Outside of a frame, Flush only notes the wish. The count stays at 1 until the next
        // frame, which also takes in the goods set afterwards.
        Settings.Flush();
        Settings.SetInt("goods", 2);
        Assert.Equal(1, store.Flushes);
        Headless.Frames(2);
        Assert.Equal((2, 2, 2), (store.Flushes, store.Prices, store.Goods));

        // The player leaves in the middle of a frame, and there may be no further one.
        Loop.Post(static () =>
        {
            // No flush is requested here, so quitting itself has to save the 3.
            Settings.SetInt("goods", 3);
            Loop.Quit();
        });
        Headless.Frames(1);
        Assert.Equal((1, 3), (store.WaitedFor, store.Goods));
    }

    /// <summary>While the window is minimised no frame runs, but an answer of the service may still come.</summary>
    [Fact]
    public void ChangesBehindAMinimisedWindowAreWrittenTogetherToo()
    {
        var store = new CountingStore();
        Settings.Store = store;
        Loop.SetPaused(true);
        Host.Idle = static () =>
        {
            Settings.SetInt("price", 1);
            Settings.Flush();
            // Set after the request, yet it must be part of the same write. The second idle round
            // has no work and must not write again.
            Settings.SetInt("goods", 1);
        };
        Loop.Idle();
        Host.Idle = null;
        Loop.Idle();
        Assert.Equal((1, 1, 1), (store.Flushes, store.Prices, store.Goods));
    }

    private sealed class CountingStore : SettingsStore
    {
        public int Flushes { get; private set; }

        public int WaitedFor { get; private set; }

        public int SeenAtFlush { get; private set; }

        public int Prices { get; private set; }

        public int Goods { get; private set; }

        public override void Flush()
        {
            // Copies the values at the moment of the flush, so a write between price and goods
            // would show up as unequal numbers.
            Flushes++;
            (Prices, Goods) = (GetInt("price"), GetInt("goods"));
        }

        public override void FlushNow()
        {
            WaitedFor++;
            Goods = GetInt("goods");
            SeenAtFlush = GetInt("held back");
        }
    }
}
