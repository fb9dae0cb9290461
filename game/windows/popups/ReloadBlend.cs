using System.Collections.Generic;
using Engine;

/// <summary>Covers the screen with its last picture while the race is loaded again, for example in another language.</summary>
public sealed class ReloadBlend : Component
{
    private const float FadeSeconds = 0.4f;
    private const float AlmostOpaque = 0.99f;
    private const int AboveAll = 1000;

    /// <summary>Frames of the new race that are drawn unseen, because they take long.</summary>
    private const int UnseenFrames = 4;

    /// <summary>A light veil: the last picture often shows a window, which has darkened the race already.</summary>
    private const float Veil = 0.15f;

    private Backdrop last = null!;
    private Spinner wheel = null!;
    private bool holdsAnswers;

    /// <summary>Whether the new race is there, and no longer the last one.</summary>
    public bool HasNewRace { get; private set; }

    /// <summary>Loads the race again. Until the new one is there, the last picture covers the screen, and answers of the service wait.</summary>
    /// <param name="inBackground">
    /// Whether the old race may stay for some frames behind the picture. It must not if it could still save something of a state that is over.
    /// </param>
    public static void LoadRace(bool inBackground = false)
    {
        // When the game starts or is closed between two races, there is nothing to cover.
        World.One<GUIController>()?.loaderBlendTemplate.Create();
        if (Loop.IsQuitting)
            return;
        if (inBackground)
            Scenes.LoadInBackground(SceneNames.Track);
        else
            Scenes.Load(SceneNames.Track);
    }

    public static ReloadBlend Build()
    {
        SceneObject o = SceneObject.Ui(nameof(ReloadBlend)).Filling();
        o.Add<UiRoot>().SortOrder = AboveAll;
        var blend = o.Add<ReloadBlend>();
        blend.last = Backdrop.Create(o.Transform);
        blend.last.Veil = Veil;
        blend.wheel = SceneObject.Ui("Wheel", o.Transform).Add<Spinner>().Held(Align.Center, 0f, 0f, 56f, 56f);
        return blend;
    }

    protected override void OnCreated()
    {
        Object.Survive();
        Curtain.Hang();
        BackendClient.Hold();
        holdsAnswers = true;
        last.Take();
        Scenes.SceneLoaded += FadeInto;
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= FadeInto;
        Curtain.TakeDown();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
            Leave();
    }

    protected override void OnQuit()
    {
        // There will be no new race. The answers must still be saved.
        ReleaseAnswers();
        Leave();
    }

    /// <summary>Notes the beginning of an absence. Usually the race does that, but it may not be there yet, or its run may just have ended.</summary>
    private static void Leave()
    {
        // If the game is or was minimised, the absence has already begun, and only the next race pays for it.
        if (AwayRecord.Load() is not { HasLeft: true })
            AddSoftFromOff.SaveOpponentInfo(isLeaving: true);
    }

    private void FadeInto(Scene scene)
    {
        HasNewRace = scene.Name == SceneNames.Ingame;
        if (HasNewRace)
            StartRoutine(Fade());
        // An ascend has deleted the record. If the game is killed now, the absence must still count.
        else if (AwayRecord.Load() == null)
            AddSoftFromOff.SaveOpponentInfo();
    }

    private void ReleaseAnswers()
    {
        if (!holdsAnswers)
            return;
        holdsAnswers = false;
        BackendClient.Release();
    }

    private IEnumerator<Wait> Fade()
    {
        wheel.Object.Active = false;
        // Nothing is drawn behind a picture that is fully opaque.
        last.Color = Color.White.Fade(AlmostOpaque);
        yield return default;
        // The new race has taken its first step. Now it can show what the answers bring.
        ReleaseAnswers();
        for (int i = 1; i < UnseenFrames; i++)
            yield return default;
        yield return Tween.Run(last, FadeSeconds, t => last.Color = Color.White.Fade(AlmostOpaque * (1f - t)));
        Object.Destroy();
    }
}
