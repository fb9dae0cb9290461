using System;
using Engine;

/// <summary>Draws the last pictures of a camera over each other. Older pictures are fainter.</summary>
public sealed class MotionBlur : Component
{
    private const int MostSamples = 12;
    private const float WholeTurn = 360f;

    /// <summary>Which share of the <see cref="sampleCount"/> pictures is shown, in degrees: 360 shows all of them.</summary>
    public float shutterAngle = 270f;

    /// <summary>How strongly the previous picture is visible, from 0 to 1. Older ones are fainter.</summary>
    public float frameBlending = 0.6f;
    public int sampleCount = 6;

    /// <summary>Where the pictures lie, below everything else.</summary>
    public RectTransform canvas = null!;

    private readonly RenderTarget[] targets = new RenderTarget[MostSamples];
    private readonly RenderPicture[] pictures = new RenderPicture[MostSamples];
    private Camera camera = null!;
    private int newest;

    protected override void OnCreated()
    {
        camera = Object.Need<Camera>();
        for (int i = 0; i < MostSamples; i++)
        {
            targets[i] = new RenderTarget("motion " + i, Screen.Width, Screen.Height);
            pictures[i] = SceneObject.Ui("Picture " + i, canvas).Add<RenderPicture>().Filling();
            pictures[i].Object.Active = false;
        }
    }

    protected override void OnAfterStep()
    {
        newest = (newest + 1) % MostSamples;
        camera.Target = targets[newest];
        int shown = Math.Clamp((int)MathF.Round(sampleCount * shutterAngle / WholeTurn), 1, MostSamples);
        float strength = 1f;
        for (int age = 0; age < MostSamples; age++)
        {
            RenderPicture picture = pictures[age];
            picture.Object.Active = age < shown;
            picture.Target = targets[(newest - age + MostSamples) % MostSamples];
            picture.Color = Color.White.Fade(strength);
            strength *= Math.Clamp(frameBlending, 0f, 1f) * (age == 0 ? 1f : 0.8f);
        }
    }

    protected override void OnDisabled()
    {
        camera.Target = null;
        foreach (RenderPicture picture in pictures)
            picture.Object.Active = false;
    }

    protected override void OnResized()
    {
        foreach (RenderTarget target in targets)
            target.Resize(Screen.Width, Screen.Height);
    }

    protected override void OnDestroyed()
    {
        foreach (RenderTarget target in targets)
            target.Dispose();
    }
}
