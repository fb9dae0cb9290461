/*
 * Checks how curves are evaluated and how an Animator plays clips, fires their events and moves
 * between them. Each animator test adds its clips before it plays one, advances time with
 * Headless, and then looks at the state or at values that the tracks wrote into local variables.
 */
using Xunit;

namespace Engine.Tests;

public class AnimationTests : EngineTest
{
    [Fact]
    public void ACurvePassesItsPointsWithoutOvershoot()
    {
        // The numbers are pairs of time and value. Between the two tens a smooth curve would tend
        // to swing above 10, and outside the points the end values hold.
        var curve = new Curve(0f, 0f, 1f, 10f, 2f, 10f, 3f, 4f);
        Assert.Equal(0f, curve.Evaluate(-1f));
        Assert.Equal(10f, curve.Evaluate(1f), 1e-4f);
        Assert.Equal(4f, curve.Evaluate(9f));
        for (float t = 0f; t < 3f; t += 0.01f)
            Assert.InRange(curve.Evaluate(t), 0f, 10.001f);
        Assert.Equal(0.25f, Curve.Linear(0f, 1f, 4f).Evaluate(1f), 1e-5f);
    }

    [Fact]
    public void EventsOfAClipComeOnceARoundAlsoInLongFrames()
    {
        var animator = new SceneObject("o").Add<Animator>();
        int hits = 0;
        float value = -1f;
        animator.Add(new Clip("turn", 1f, loops: true).Track(Curve.Linear(0f, 1f), v => value = v).Event(0.5f, () => hits++));
        animator.Play("turn");
        // Play applies the start of the clip at once, without waiting for a frame.
        Assert.Equal(0f, value);
        // 25 frames of 0.2 seconds are five rounds.
        Headless.Frames(25, 0.2);
        Assert.Equal(5, hits);
        Assert.InRange(value, 0f, 1f);
    }

    /// <summary>The event is at the very end of the clip, where the loop begins again.</summary>
    [Theory]
    [InlineData("next")]
    [InlineData("turn")]
    public void AnEventMayStartAnotherClipOrItsOwnAnew(string name)
    {
        var animator = new SceneObject("o").Add<Animator>();
        float turn = -1f;
        float next = -1f;
        int hits = 0;
        animator.Add(new Clip("turn", 1f, loops: true).Track(Curve.Linear(0f, 1f), v => turn = v).Event(1f, () =>
        {
            // Only the first event starts a clip, or "turn" would restart itself on every round.
            if (hits++ == 0)
                animator.Play(name);
        }));
        animator.Add(new Clip("next", 1f).Track(Curve.Linear(0f, 1f), v => next = v));
        animator.Play("turn");
        // Two halves reach the event at 1.0. The quarter after it belongs to the newly started
        // clip alone.
        Headless.Frames(2, 0.5);
        Headless.Frames(1, 0.25);
        Assert.Equal(name, animator.State);
        Assert.Equal(0.25f, name == "next" ? next : turn, 1e-4f);

        animator.Play("next");
        Headless.Frames(2, 0.6);
        // A clip that doesn't loop stays the current state after its end.
        Assert.Equal(("next", false), (animator.State, animator.IsPlaying));
        animator.Play("next");
        Assert.True(animator.IsPlaying);
        animator.Finish();
        Assert.Equal((1f, false), (next, animator.IsPlaying));
    }

    [Fact]
    public void TriggersAndFlagsLeadFromClipToClipAndTellTheHooks()
    {
        var animator = new SceneObject("o").Add<Animator>();
        animator.Add(new Clip("closed", 0f) { Left = () => Lines.Add("left") });
        animator.Add(new Clip("opening", 0.5f) { Next = "open" });
        animator.Add(new Clip("open", 0f) { Entered = () => Lines.Add("entered") });
        animator.OnTrigger("Open", "opening", from: "closed");
        animator.OnFlag("Shut", true, "closed");
        animator.Play("closed");
        animator.SetTrigger("Open");
        Headless.Run(0.6);
        Assert.Equal("open", animator.State);
        // This trigger only leads away from "closed", so it changes nothing here.
        animator.SetTrigger("Open");
        Assert.Equal("open", animator.State);
        animator.SetFlag("Shut", true);
        Assert.Equal("closed", animator.State);
        Assert.Equal("left entered", Read());
    }
}
