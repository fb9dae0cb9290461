/*
 * Draws small scenes into the shared offscreen context and judges them by single pixels, by events
 * or by counts of resources. A test sets up a camera and objects, lets Picture or Headless.Frames
 * run the frames, and then looks up the pixel where WorldToScreen places a point. Most scenes use
 * a red box, which IsRed can tell from sky and road. The context outlives a single test, so a test
 * that changes a setting of Offscreen has to put it back.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class RendererTests : PictureTest
{
    private static readonly Color red = Color.Hex(0xff2020);

    [DrawingTheory]
    [InlineData(0f, 0f)]
    [InlineData(1.4f, 0.8f)]
    [InlineData(-1.9f, -1.3f)]
    public void AFarThingIsDrawnWhereTheBendSaysItIs(float sideways, float up)
    {
        Bend.Y = sideways;
        Bend.X = up;
        Camera camera = MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 3, 100));
        // Fog would mix its own colour into a box 190 units away, and IsRed could fail although
        // the box is in the right place.
        camera.Light = Daylight.Noon with { FogDensity = 0f };
        var place = new Vector3(0, 3, 180);
        MakeBox(place, new Vector3(6), red);
        using SKBitmap picture = Picture();
        Vector3 seen = camera.WorldToScreen(place);
        // The depth is counted from the camera: from z = -10 to z = 180 it is 190, and the bend
        // must not change it.
        Assert.Equal(190f, seen.Z, 0.5f);
        Assert.True(IsRed(At(picture, new Vector2(seen.X, seen.Y))));
        Vector3 straight = camera.WorldToScreen(place, bent: false);
        // Only the case without any bend finds the box at the straight place too. In the others
        // that pixel must show something else, or the test would pass without a bend.
        Assert.Equal(sideways == 0f, IsRed(At(picture, new Vector2(straight.X, straight.Y))));
    }

    [DrawingFact]
    public void OnlyWhatStaysInViewAfterTheBendCountsAsVisible()
    {
        MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 3, 100));
        var told = new List<string>();
        // The box is outside the picture while the road is straight. The bend to the left brings it into view.
        MeshRenderer box = MakeBox(new Vector3(85, 3, 190), new Vector3(4), red);
        box.BecameVisible += _ => told.Add("in");
        box.BecameInvisible += _ => told.Add("out");
        Headless.Frames(1);
        Assert.False(box.IsVisible);
        Bend.Y = 1.9f;
        Headless.Frames(2);
        Assert.True(box.IsVisible);
        box.Object.Active = false;
        // No frame runs after the box is switched off, so "out" has to be told at once. The list
        // also shows that a box that was never seen isn't reported as leaving.
        Assert.Equal(["in", "out"], told);
    }

    [DrawingFact]
    public void ARenderTargetReachesTheUi()
    {
        Camera camera = MakeCamera(new Vector3(0, 0, -5), Vector3.Zero);
        camera.Clear = CameraClear.Color;
        camera.Target = new RenderTarget("preview", 64, 64);
        // The box reaches from y = 0 to y = 2 and the camera looks along y = 0, so the box fills
        // only the upper side of the preview.
        MakeBox(new Vector3(0, 1, 0), new Vector3(8, 2, 1), red);
        var root = SceneObject.Ui("Root").Add<UiRoot>();
        root.Rect.Fill();
        RenderPicture shown = SceneObject.Ui("Picture", root.Transform).Add<RenderPicture>();
        shown.Rect.Fill();
        shown.Target = camera.Target;
        using SKBitmap picture = Picture();
        // The upper half of the preview is red, the lower half clear. So the picture isn't upside down.
        Assert.True(IsRed(At(picture, new Vector2(135, 300))));
        Assert.Equal(0, At(picture, new Vector2(135, 180)).Red);
    }

    [DrawingTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void EdgesAreSmoothUnlessThereIsNoTimeForThem(bool smooth)
    {
        Camera camera = MakeCamera(new Vector3(0, 0, -5), Vector3.Zero);
        camera.Clear = CameraClear.Color;
        // Turned by 20 degrees, the edges cross the pixels at a slant. Upright edges could fall
        // exactly between two pixels and show no mixed colours.
        MakeBox(Vector3.Zero, new Vector3(1.5f, 1.5f, 0.01f), red).Transform.EulerAngles = new Vector3(0f, 0f, 20f);
        Offscreen.Graphics.Samples.AreSeveral = smooth;
        try
        {
            using SKBitmap picture = Picture();
            byte full = At(picture, new Vector2(135, 240)).Red;
            Assert.True(full > 100);
            // Pixels count as mixed if their red is clearly between nothing and full. If full is
            // 200, that means from 26 to 174.
            Assert.Equal(smooth, picture.Pixels.Any(p => p.Red > full / 8 && p.Red < full - (full / 8)));
        }
        finally
        {
            // The next test draws with the same Offscreen, so the setting is restored even if an
            // assertion fails.
            Offscreen.Graphics.Samples.AreSeveral = true;
        }
    }

    [DrawingFact]
    public void ANewSizeGivesAPictureOfThatSize()
    {
        MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        using SKBitmap small = Picture();
        Screen.Resize(300, 400);
        using SKBitmap large = Picture();
        Assert.Equal((270, 480, 300, 400), (small.Width, small.Height, large.Width, large.Height));
        // This pixel lies beyond the old width of 270, so it is blue only if the sky is drawn over
        // the whole new size.
        Assert.True(At(large, new Vector2(295, 395)).Blue > 120);
    }

    [DrawingFact]
    public void TheSunThrowsShadowsAndAWetRoadMirrors()
    {
        Camera camera = MakeCamera(new Vector3(0, 12, -14), new Vector3(0, 0, 6));
        MeshRenderer road = MakeBox(new Vector3(0, -0.5f, 0), new Vector3(60, 1, 60), Color.Hex(0x808080));
        road.Material = new Material("road") { WetCover = 0.5f };
        MakeBox(new Vector3(0, 4, 6), new Vector3(3, 1, 3), red);
        // The light comes from straight above, so the shadow of the box lies right below it,
        // around (0, 0, 6).
        Lighting.Now = Daylight.Noon with { ToLight = Vector3.UnitY };
        // The three pictures differ by one setting at a time, so each difference can be put down
        // to the shadow or to the wetness alone.
        Lighting.ShadowsOn = false;
        using SKBitmap plain = Picture();
        Lighting.ShadowsOn = true;
        using SKBitmap shaded = Picture();
        Lighting.Wetness = 1f;
        using SKBitmap wet = Picture();
        Vector3 below = camera.WorldToScreen(new Vector3(0, 0, 6));
        // The top of the road is at y = 0, so the mirror image of a box at y = 4 appears at y =
        // -4. The line of sight to it meets the road at z = 1, in front of the shadow, which
        // covers z = 4.5 to 7.5.
        Vector3 mirrored = camera.WorldToScreen(new Vector3(0, -4, 6));
        var under = new Vector2(below.X, below.Y);
        var image = new Vector2(mirrored.X, mirrored.Y);
        Assert.True(At(shaded, under).Green < At(plain, under).Green - 40);
        // The dry road is grey at this place, so the red in the wet picture can only come from the
        // reflection.
        Assert.True(Math.Abs(At(shaded, image).Red - At(shaded, image).Green) < 20);
        Assert.True(At(wet, image).Red > At(wet, image).Green + 40);
    }

    [DrawingFact]
    public void AfterTheGraphicsDeviceWasLostEverythingIsDrawnAgain()
    {
        Camera camera = MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        MeshRenderer box = MakeBox(new Vector3(0, 1, 0), new Vector3(2), red);
        // This is the middle of the side that faces the camera: the box is 2 deep around z = 0.
        Vector3 at = camera.WorldToScreen(new Vector3(0, 1, -1));
        // One frame is drawn first, so that the device already holds the box when it is lost. The
        // mesh is packed before the loss, so the box has to come back from packed data.
        Picture().Dispose();
        box.Mesh!.Pack();
        Offscreen.LoseDevice();
        using SKBitmap after = Picture();
        Assert.True(IsRed(At(after, new Vector2(at.X, at.Y))));
    }

    [DrawingFact]
    public void FramesThatAreNotDrawnLeadToTheSamePicture()
    {
        using SKBitmap drawn = Sparks(blind: false);
        // The second run needs the same start as the first, or the sparks would fly differently.
        // So the context is released, the engine started anew, and the context and size set up
        // again as in the constructor.
        Dispose();
        Headless.Start();
        Offscreen.Attach();
        Screen.Resize(270, 480);
        using SKBitmap blind = Sparks(blind: true);
        Assert.Equal(drawn.Bytes, blind.Bytes);
    }

    [DrawingFact]
    public void ASteadyFrameAllocatesNothing()
    {
        MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        for (int i = 0; i < 50; i++)
            MakeBox(new Vector3(i - 25, 1, i), new Vector3(1), red);
        Particles sparks = new SceneObject("Sparks").Add<Particles>();
        sparks.Rate = 60f;
        // The first 80 frames let buffers and lists grow to their lasting size. Only the 20 frames
        // after that are measured, and only on this thread.
        Headless.Frames(80);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Headless.Frames(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [DrawingFact]
    public void AShapeThatGrowsLeavesNoOldPicturesOnTheGraphicsCard()
    {
        var root = SceneObject.Ui("Root").Add<UiRoot>();
        root.Rect.Fill();
        Shape pill = SceneObject.Ui("Pill", root.Transform).Add<Shape>();
        pill.Rect.Size = new Vector2(130f, 40f);
        pill.Surface = new Surface { Fill = [red], Corner = Surface.Round, Shadow = Color.Hex(0x000000), ShadowBlur = 12f };
        int Grow(float from)
        {
            for (int i = 0; i < 30; i++)
            {
                // Each frame has a new scale, from 0.5 to 0.79 in the first round and from 0.8 to
                // 1.09 in the second. If old pictures stayed, the second round would add about 30.
                pill.Transform.LocalScale = new Vector3(from + (i * 0.01f));
                Headless.Frames(1);
            }
            Offscreen.Graphics.Skia.GetResourceCacheUsage(out int count, out _);
            return count;
        }
        int first = Grow(0.5f);
        Assert.InRange(Grow(0.8f), 1, first + 3);
    }

    [DrawingFact]
    public void ScenesThatEndFreeAllTheirGraphicsResources()
    {
        Scenes.Register("level", BuildLevel);
        int after = 0;
        for (int i = 0; i < 8; i++)
        {
            Scenes.Load("level");
            Headless.Frames(5);
            // The first three loads may fill caches that stay. If each later level left one thing
            // behind, the five remaining loads would add 5, more than the 3 allowed.
            if (i == 2)
                after = ThingsOnTheCard();
        }
        // A single level has about twenty graphics resources.
        Assert.InRange(ThingsOnTheCard(), 20, after + 3);
    }

    private static IEnumerator<Wait> BuildLevel(Scene scene)
    {
        MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        Camera mirror = MakeCamera(new Vector3(0, 5, -10), new Vector3(0, 1, 10));
        mirror.Target = new RenderTarget("mirror", 32, 32);
        // The render target is disposed together with the camera's object, so it ends with the
        // scene.
        mirror.Object.Add<Ending>().Ended = mirror.Target.Dispose;
        for (int i = 0; i < 4; i++)
            MakeBox(new Vector3(i, 1, i), new Vector3(1), red);
        var root = SceneObject.Ui("Root").Add<UiRoot>();
        root.Rect.Fill();
        SceneObject.Ui("Text", root.Transform).Add<Label>().Text = "Level";
        SceneObject.Ui("Mirror", root.Transform).Add<RenderPicture>().Target = mirror.Target;
        yield break;
    }

    private static int ThingsOnTheCard()
    {
        // Buffers of a mesh are deleted in the frame after the garbage collector has found it.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Headless.Frames(2);
        GL gl = Offscreen.Graphics.Gl;
        Offscreen.Graphics.Skia.GetResourceCacheUsage(out int count, out _);
        // Each kind of GL object has its own numbers, so the same id is tried for all five. Ids
        // from 10000 on aren't seen.
        for (uint id = 1; id < 10000; id++)
            count += (gl.IsBuffer(id) ? 1 : 0) + (gl.IsVertexArray(id) ? 1 : 0) + (gl.IsTexture(id) ? 1 : 0) + (gl.IsFramebuffer(id) ? 1 : 0) + (gl.IsRenderbuffer(id) ? 1 : 0);
        return count;
    }

    private static bool IsRed(SKColor color) => color.Red > 150 && color.Green < 100;

    private static SKBitmap Sparks(bool blind)
    {
        Offscreen.IsBlind = blind;
        MakeCamera(new Vector3(0, 1, -6), new Vector3(0, 1, 0));
        Particles sparks = new SceneObject("Sparks").Add<Particles>();
        sparks.Rate = 200f;
        sparks.Speed = new Span(1f, 4f);
        Headless.Frames(30);
        // The picture is read before IsBlind is reset, so it must be complete although the frames
        // before it weren't drawn.
        SKBitmap picture = Offscreen.Read();
        Offscreen.IsBlind = false;
        return picture;
    }

    private sealed class Ending : Component
    {
        /// <summary>
        /// This has to be set before the object is destroyed, because OnDestroyed calls it without
        /// a check.
        /// </summary>
        public Action Ended { get; set; } = null!;

        protected internal override void OnDestroyed() => Ended();
    }
}
