using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Five lamps for the stages of a division. The fifth stage is celebrated more than the others.</summary>
public sealed class TournamentProgress : Component
{
    private const int Stages = 5;
    private const double LightSeconds = 0.5;
    private const float ReadSeconds = 1.2f;

    /// <summary>In a rush, the sound of a completed division begins this many seconds after the note of its last boss.</summary>
    private const double AfterNote = 0.3;

    private static readonly Surface dark = new() { Fill = [Palette.Well], Corner = Surface.Round, Line = Palette.Edge, LineWidth = Look.Px(1.5f) };
    private static readonly Surface lit = new() { Fill = [Palette.Mint], Corner = Surface.Round, Line = Palette.MintText, LineWidth = Look.Px(1.5f), Glow = Palette.Mint.Fade(0.7f), GlowBlur = Look.Px(5f) };
    private static readonly Surface next = dark with { Line = Palette.AmberText };

    private readonly Shape[] lamps = new Shape[Stages];
    private SoundSource stageFinish = null!;
    private SoundSource tournamentFinish = null!;

    /// <summary>Announces a completed division or a new league.</summary>
    public Praise? praise;

    /// <summary>The stage at the last call of <see cref="SetProgress"/>; 0 before the first call.</summary>
    private int told;

    private Routine? moment;

    public static TournamentProgress Build(Transform parent)
    {
        TournamentProgress made = SceneObject.Ui(nameof(TournamentProgress), parent).Add<TournamentProgress>();
        for (int i = 0; i < Stages; i++)
            made.lamps[i] = Pictures.Surface(made.Transform, dark, "Lamp").At(i * 15f, 0f, 11f, 11f);
        // A window that covers the road switches the lamps off. The sounds aren't on the same object, so they play to their end.
        made.stageFinish = Sounds.Add(parent.Object, "unlock", GameMixer.Instance.Interface);
        made.tournamentFinish = Sounds.Add(parent.Object, "division_done", GameMixer.Instance.Interface);
        return made;
    }

    public void Hide() => Object.Active = false;

    public void Show()
    {
        Object.Active = true;
        LightReached();
    }

    /// <param name="progress">How many stages of the division are completed: 0 when the player reaches a new division.</param>
    public void SetProgress(int progress)
    {
        int stage = StagesDataController.LoadCurrentStageNumber();
        if (stage == told)
            return;
        bool isNews = told > 0 && stage == told + 1 && GameManager.gameModeEnum != GameModeEnum.Farming;
        told = stage;
        moment?.Stop();
        moment = isNews && ActiveAndEnabled ? StartRoutine(Celebrate(progress)) : null;
        if (moment == null)
            Light(progress);
    }

    /// <summary>Waits until the headline about the beaten boss is gone, then celebrates.</summary>
    private IEnumerator<Wait> Celebrate(int progress)
    {
        yield return new WaitUntil(static () => World.One<BossResult>() is not { IsSpeaking: true });
        // Bosses who fall one right after the other have no headline, only a reward that stays until the next one.
        bool isRush = World.One<BossResult>() is { Object.Active: true };
        Light(progress);
        if (progress > 0)
        {
            if (!isRush)
                stageFinish.Play();
            Motion.Swell(lamps[progress - 1], 1.2f, (float)LightSeconds);
            yield break;
        }
        tournamentFinish.PlayDelayed(isRush ? AfterNote : 0.0);
        praise?.Shout(News(), ReadSeconds);
        // All five lamps light up, swell one after the other, and go out for the next division.
        for (int i = 0; i < Stages; i++)
        {
            Shape lamp = lamps[i];
            lamp.Surface = lit;
            Tween.Run(lamp, LightSeconds, t => Motion.Scale(lamp, 1f + MathF.Sin(t * MathF.PI)), delay: i * 0.1, done: i == Stages - 1 ? LightReached : null);
        }
    }

    /// <summary>The name of the league that begins. If none begins, the text that the division is done.</summary>
    private static string News()
    {
        int stage = StagesDataController.LoadCurrentStageNumber();
        return League.Of(stage) is { Division: 0, Index: < League.Count } begun
            ? LocalizationManager.GetText(begun.TitleId)
            : LocalizationManager.GetText("league_division_done", NumberText.Of(League.Of(stage - 1).Division + 1));
    }

    private void LightReached() => Light(League.Of(StagesDataController.LoadCurrentStageNumber()).StageInDivision);

    private void Light(int count)
    {
        for (int i = 0; i < Stages; i++)
            lamps[i].Surface = i < count ? lit : i == count ? next : dark;
    }
}
