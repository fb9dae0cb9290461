/*
 * Checks the curtain, a moving picture that a Presenter shows in a window in place of the game
 * until it is lifted or the window takes no more. The constructor stacks three roots, the green
 * game, the diorama with a red box on blue, and the yellow title, so the colour of a pixel tells
 * which of them is seen. Lower starts the curtain, and RunUntil gives the game frames until a
 * condition holds. Pictures also reach the window while the test only waits, so the fields of
 * Window that both sides use are volatile.
 */
using System;
using System.Diagnostics;
using System.Numerics;
using System.Threading;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class CurtainTests : PictureTest
{
    /// <summary>
    /// A limit for slow machines only: a wait ends as soon as its condition holds.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(60);
    private static readonly Vector2 middle = new(135, 240);
    private static readonly Vector2 corner = new(5, 475);

    private readonly Window window = new();
    private readonly Patch game;
    private readonly DioramaPicture picture;
    private readonly Patch title;

    public CurtainTests()
    {
        game = Root(0).Add<Patch>();
        game.Color = Color.Hex(0x00ff00);
        picture = Root(1).Add<DioramaPicture>();
        picture.Diorama = new TurningBox();
        picture.Backdrop = [Color.Hex(0x0000ff), Color.Hex(0x0000ff)];
        title = Root(2).Add<Patch>();
        title.Color = Color.Hex(0xffff00);
        // Covers a tenth of the width and height at the upper left, which takes in the corner and
        // leaves the middle to the picture behind.
        title.Share = 0.1f;
    }

    [Fact]
    public void ThePictureMovesOnWhileTheGameStandsStill()
    {
        using Presenter presenter = Lower();
        RunUntil(presenter, () => IsRed(window.At(middle)));
        Assert.Equal(SKColors.Yellow, window.At(corner));

        for (int i = 0; i < 5; i++)
        {
            // Show puts a new array in place of the old one and does not write into it, so this
            // stays as it was. The loop runs no game frame, hence each change must come from the
            // curtain itself.
            byte[] before = window.Pixels();
            Assert.True(SpinWait.SpinUntil(() => !window.Pixels().AsSpan().SequenceEqual(before), patience));
        }

        title.Color = Color.White;
        RunUntil(presenter, () => window.At(corner) == SKColors.White);
    }

    [Fact]
    public void WhatIsBehindIsDrawnOnlyForARehearsalAndNeverSeen()
    {
        using Presenter presenter = Lower();
        RunUntil(presenter, () => window.Shown > 5);
        Assert.Equal(0, game.Drawn);

        game.Rehearses = true;
        Frame(presenter);
        game.Rehearses = false;
        int shown = window.Shown;
        RunUntil(presenter, () => window.Shown > shown + 5);
        // Several frames have run, but only the one with the rehearsal has drawn the game.
        Assert.Equal(1, game.Drawn);
        Assert.False(window.SawGreen);
    }

    [Fact]
    public void LiftedItDissolvesIntoTheGameAndGivesTheWindowBack()
    {
        using Presenter presenter = Lower();
        RunUntil(presenter, () => window.Shown > 1);
        // Neither of them is in the game's own frames from here on.
        picture.Object.Add<UiGroup>().Opacity = 0f;
        title.Object.Add<UiGroup>().Opacity = 0f;
        Curtain.Lift(0.2f);
        RunUntil(presenter, () => Curtain.IsGone);
        Assert.Equal(SKColors.Lime, window.At(middle));
        Assert.Equal(SKColors.Lime, window.At(corner));
        Assert.True(window.IsBack);
    }

    [Fact]
    public void ItsLongestFrameIsTheLongestThatTheWindowWaited()
    {
        using Presenter presenter = Lower();
        // The argument is the count before this picture, so the fourth one blocks for 300 ms. The
        // sixth is refused through Last, which ends the curtain without a call of Lift.
        window.Also = shown => Pause(shown == 3 ? 300 : 0);
        window.Last = 6;
        RunUntil(presenter, () => Curtain.IsGone);
        Assert.True(Curtain.LongestFrame >= 299, $"{Curtain.LongestFrame} ms");
        Assert.True(window.IsBack);
    }

    [Fact]
    public void AMinimisedWindowGetsNoPicturesAndCanStillBeClosed()
    {
        using (Presenter presenter = Lower())
        {
            RunUntil(presenter, () => window.Shown > 1);
            presenter.SetSeen(false);
            int shown = window.Shown;
            Pause(200);
            // One picture may already have been on its way when the window went out of sight.
            Assert.InRange(window.Shown, shown, shown + 1);
        }
        Assert.True(window.IsBack);
        Assert.True(Curtain.IsGone);
    }

    [Fact]
    public void WhereThereCanBeNoneTheGameDrawsTheDioramaAndDoesNotBendIt()
    {
        using var presenter = new Presenter(Offscreen.Display, static () => throw new NoGraphicsException("none"));
        Curtain.Lower(picture);
        Frame(presenter);
        Assert.True(Curtain.IsGone);
        (Bend.X, Bend.Y, Bend.Origin) = (400f, 400f, -100f);
        using SKBitmap drawn = Picture();
        // The strong bend was set just before the drawing. A box that is still in the middle shows
        // that the diorama does not follow it.
        Assert.True(IsRed(At(drawn, middle)));
        Assert.Equal(SKColors.Yellow, At(drawn, corner));
    }

    /// <summary>
    /// The box is lit, so its red is no fixed value. (180, 60, 50) passes, while (180, 100, 50)
    /// fails because 180 is not above 200.
    /// </summary>
    private static bool IsRed(SKColor color) => color.Red > 100 && color.Red > 2 * color.Blue && color.Red > 2 * color.Green;

    /// <summary>
    /// The condition never holds, so the whole time passes; 0 returns at once.
    /// </summary>
    private static void Pause(int milliseconds) => SpinWait.SpinUntil(static () => false, milliseconds);

    private static SceneObject Root(int order)
    {
        SceneObject root = SceneObject.Ui("Root");
        root.Rect.Fill();
        root.Add<UiRoot>().SortOrder = order;
        return root;
    }

    private static void Frame(Presenter presenter)
    {
        Headless.Frames(1);
        presenter.Show(Offscreen.Painter);
    }

    private static void RunUntil(Presenter presenter, Func<bool> done)
    {
        // The condition is tested before the first frame, so none runs if it already holds. The
        // pause leaves the curtain time to show pictures between two frames.
        for (var watch = Stopwatch.StartNew(); !done(); Pause(5))
        {
            Assert.True(watch.Elapsed < patience, "It never came to that.");
            Frame(presenter);
        }
    }

    private Presenter Lower()
    {
        var presenter = new Presenter(Offscreen.Display, () => window);
        Curtain.Lower(picture);
        return presenter;
    }

    private sealed class TurningBox() : Diorama(Daylight.Noon)
    {
        private Transform box = null!;

        protected internal override float FullView => 0f;

        protected internal override void Build()
        {
            var builder = new MeshBuilder { Paint = Color.Hex(0xff0000) };
            builder.Box(Vector3.Zero, new Vector3(3f));
            box = Add(Add(null, new Vector3(0f, 0f, 10f)), builder.Build("box")).Transform;
        }

        /// <summary>
        /// Turns the box about the line of sight: its edges move from picture to picture, while the
        /// middle stays red.
        /// </summary>
        protected internal override void Pose(float seconds) => box.LocalEulerAngles = new Vector3(0f, 0f, seconds * 100f);
    }

    /// <summary>Fills the upper left of its element.</summary>
    private sealed class Patch : Graphic
    {
        public float Share { get; set; } = 1f;

        public bool Rehearses { get; set; }

        public int Drawn { get; private set; }

        protected internal override void OnStep()
        {
            if (Rehearses)
                Curtain.Rehearse();
        }

        protected internal override void Draw(UiCanvas canvas)
        {
            Drawn++;
            canvas.Skia.DrawRect(0f, 0f, canvas.Size.X * Share, canvas.Size.Y * Share, canvas.TintPaint(Color, colored: true));
        }
    }

    private sealed class Window : IPane
    {
        private volatile byte[] latest = new byte[270 * 480 * 4];
        private volatile int shown;

        public int Shown => shown;

        /// <summary>After this picture it takes no more.</summary>
        public int Last { get; set; } = int.MaxValue;

        public Action<int>? Also { get; set; }

        public bool SawGreen { get; private set; }

        public bool IsBack { get; private set; }

        public byte[] Pixels() => latest;

        /// <summary>
        /// Places count from the bottom and rows from the top. The corner (5, 475) is row 479 - 475
        /// = 4, so its pixel starts at byte 4 * (4 * 270 + 5) = 4340. On a little-endian machine
        /// the bytes B, G, R, A read as one number give the ARGB order that SKColor takes.
        /// </summary>
        public SKColor At(Vector2 place) => new(BitConverter.ToUInt32(latest, 4 * (((479 - (int)place.Y) * 270) + (int)place.X)));

        public void Fit()
        {
        }

        public bool Show(SKPixmap picture)
        {
            // Converts to the byte order that At expects, and keeps the pixels beyond this call.
            using var copy = new SKBitmap(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
            picture.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes);
            latest = copy.Bytes;
            SawGreen |= At(middle) == SKColors.Lime;
            Also?.Invoke(shown);
            // With Last = 6 the sixth picture is still stored, but the answer is false.
            return ++shown < Last;
        }

        public void Leave()
        {
        }

        public void TakeBack() => IsBack = true;
    }
}
