using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class CurtainTests : PictureTest
{
    private const int Things = 4;

    /// <summary>Each new painter first tries out all its ways to draw, one a frame: here they shall not count.</summary>
    public CurtainTests()
    {
        Camera camera = MakeCamera(new Vector3(0, 0, -20), Vector3.Zero);
        Headless.Frames(20);
        camera.Object.Destroy();
        Headless.Frames(1);
    }

    [Fact]
    public void FirstDrawingsComeOneAFrameWhereThereIsNoTimeAndTheUiComesFirst()
    {
        MakeCamera(new Vector3(0, 0, -20), Vector3.Zero);
        for (int i = 0; i < Things; i++)
            MakeBox(new Vector3((i * 4) - 6, 0, 0), new Vector3(2), Color.White).CastsShadow = false;
        UiRoot root = SceneObject.Ui("Root").Add<UiRoot>();
        Curtain.IsDown = true;
        Curtain.Budget = 0.0;
        var elements = new List<Counter>();
        for (int i = 0; i < Things; i++)
            elements.Add(SceneObject.Ui("Element", root.Transform).Add<Counter>());
        // The start steps are enough for a frame.
        Headless.Frames(1);

        for (int frame = 1; frame <= Things; frame++)
        {
            Assert.True(Curtain.HoldsWorld);
            Headless.Frames(1);
            Assert.Equal(frame, elements.FindAll(static e => e.Drawn > 0).Count);
            Assert.Equal(0, Renderer.Cost.Calls);
        }
        for (int frame = 1; frame <= Things; frame++)
        {
            Assert.False(Curtain.IsReady);
            Headless.Frames(1);
            Assert.Equal(frame, Renderer.Cost.Calls);
        }
        Headless.Frames(1);
        Assert.True(Curtain.IsReady);
    }

    [Fact]
    public void OnceLiftedNothingWaits()
    {
        MakeCamera(new Vector3(0, 0, -20), Vector3.Zero);
        Curtain.IsDown = true;
        Curtain.Budget = 0.0;
        Headless.Frames(1);
        Curtain.IsDown = false;
        UiRoot root = SceneObject.Ui("Root").Add<UiRoot>();
        Counter first = SceneObject.Ui("Element", root.Transform).Add<Counter>();
        Counter second = SceneObject.Ui("Element", root.Transform).Add<Counter>();
        MakeBox(Vector3.Zero, new Vector3(2), Color.White).CastsShadow = false;
        MakeBox(Vector3.UnitX, new Vector3(2), Color.White).CastsShadow = false;
        Headless.Frames(1);
        Assert.Equal((1, 1, 2), (first.Drawn, second.Drawn, Renderer.Cost.Calls));
    }

    [Fact]
    public void ALongDrawingGoesOnInTheNextFrame()
    {
        UiRoot root = SceneObject.Ui("Root").Add<UiRoot>();
        Curtain.IsDown = true;
        Curtain.Budget = 0.0;
        Counter element = SceneObject.Ui("Element", root.Transform).Add<Counter>();
        element.Parts = 3;
        Headless.Frames(2);
        Assert.Equal(1, element.Drawn);
        Assert.False(Curtain.IsReady);
        Curtain.Budget = 10000.0;
        Headless.Frames(2);
        Assert.Equal(1 + 3 + 3, element.Drawn);
        Assert.True(Curtain.IsReady);
    }

    [Fact]
    public void WhileASceneWakesTheFrontMovesOnAndNothingElseDoes()
    {
        var told = new List<string>();
        Scenes.Register("race", Build);
        Curtain.IsDown = true;
        Curtain.Show = () => told.Add("picture");
        Scenes.Load("race");
        Headless.Frames(1);
        Assert.Equal(["one wakes", "picture", "two wakes", "picture"], told);
        Headless.Frames(1);
        Assert.Equal(["one steps", "two steps"], told.GetRange(4, 2));

        IEnumerator Build(Scene scene)
        {
            foreach (string name in new[] { "one", "two" })
                new SceneObject(name).Add<Teller>().Told = told;
            yield break;
        }
    }

    /// <summary>Counts the parts that it has drawn.</summary>
    private sealed class Counter : Graphic
    {
        public int Parts { get; set; } = 1;

        public int Drawn { get; private set; }

        protected internal override void Draw(UiCanvas canvas)
        {
            for (int i = 0; i < Parts && (i == 0 || !canvas.IsFrameFull()); i++)
                Drawn++;
        }
    }

    private sealed class Teller : Component
    {
        public List<string> Told { get; set; } = [];

        protected internal override void OnCreated() => Told.Add(Object.Name + " wakes");

        protected internal override void OnStep() => Told.Add(Object.Name + " steps");
    }
}
