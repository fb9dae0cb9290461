using System;
using System.Numerics;
using Engine;

/// <summary>The animations and sounds with which the race pays.</summary>
public sealed partial class ProgressBarController
{
    private const float GlowSeconds = 0.5f;
    private const float FlareSeconds = 0.4f;
    private const int MostIcons = 15;

    /// <summary>The least seconds between two sounds of cash. More sounds would only be noise.</summary>
    private const double CoinSeconds = 0.12;

    /// <summary>The sounds take turns, so that two payments in a row never sound the same.</summary>
    private static readonly string[] coins = ["cash", "cash_2", "cash_3"];
    private static readonly float[] cashPitches = [1f, 1.035f, 0.975f, 1.015f, 0.955f];

    public FxSpawner fxSpawnerSoft = null!;
    public FxSpawner fxSpawnerGuild = null!;
    public FxSpawner fxSpawnerCollect = null!;
    public FxSpawner fxSpawnerHard = null!;
    public FxSpawner fxSpawnerAscend = null!;
    public SoundSource cashSound = null!;
    public SoundSource collectSound = null!;
    public SoundSource hurrySound = null!;
    public Shape glow = null!;

    /// <summary>The place where the flight of won currency starts.</summary>
    public Transform rewardSource = null!;

    private bool blockAnimation;
    private Tween? glowAnim;
    private Tween? flareAnim;
    private int payments;
    private double paidAt = double.NegativeInfinity;

    /// <summary>Set while a window or the open menu covers the race. Then most icons of rewards don't fly.</summary>
    public bool BlockAnimation
    {
        get => blockAnimation;
        set
        {
            blockAnimation = value;
            if (value)
                StopAnimation();
        }
    }

    public void StopAnimation()
    {
        flareAnim?.Finish();
        fxSpawnerSoft.Hide();
        fxSpawnerHard.Hide();
        fxSpawnerCollect.Hide();
        fxSpawnerGuild.Hide();
    }

    /// <summary>Sets the place on the road from which rewards fly from now on; null for the middle of the screen.</summary>
    public void WinFrom(Vector3? place)
    {
        Vector2 at = Look.Px(0f, -40f);
        if (place is { } won && MainCam.GetCamera() is { Enabled: true } camera && camera.WorldToScreen(won) is { Z: > 1f } seen)
        {
            Vector2 half = Rect.Size / 2f;
            at = Vector2.Clamp((new Vector2(seen.X, seen.Y) / Screen.PixelsPerUnit) - half, -half * 0.85f, half * 0.85f);
        }
        rewardSource.Object.Rect.AnchoredPosition = at;
    }

    /// <summary>Lets won cash fly to its counter, even behind a window.</summary>
    public void PlayCash()
    {
        fxSpawnerSoft.Spawn(0);
        RingCash();
    }

    /// <summary>Plays the sound of won tickets, for a beaten boss or a video.</summary>
    public void PlayCollect() => Ring(collectSound);

    public void PlayCashAnimation(int customCount) => PlayItems(fxSpawnerSoft, customCount);

    public void PlayAscendAnimation(int customCount) => PlayItems(fxSpawnerAscend, customCount);

    /// <summary>Lets the cash of an overtaken opponent fly. If the player overtakes several in a second, each throws fewer coins.</summary>
    public void PlayOvertakeCash(int customCount) => PlayItems(fxSpawnerSoft, customCount, isSteady: true);

    /// <summary>Lets the guild coins of an overtaken opponent fly.</summary>
    public void PlayGuildCashAnimation() => PlayItems(fxSpawnerGuild, 0, isSteady: true);

    public void PlayCollectAnim(int amount)
    {
        if (!blockAnimation)
            fxSpawnerCollect.Spawn(amount);
    }

    public void PlayPremiumAnim(int amount)
    {
        if (!blockAnimation)
            fxSpawnerHard.Spawn(amount);
    }

    /// <summary>Lets won diamonds and tickets fly to their counters: one icon for each, but at most <see cref="MostIcons"/>.</summary>
    private void ShowWon(UnitType unit, BigNumber change)
    {
        // A boss can pay 1.25 tickets: the counter then shows one or two more.
        if (unit == UnitType.Collect)
        {
            BigNumber tickets = PlayerAmountController.Instance.CollectAmount;
            change = tickets.Whole() - (tickets - change).Whole();
        }
        if (unit is not (UnitType.Premium or UnitType.Collect) || (int)Math.Clamp((float)change, 0f, MostIcons) is not (> 0 and int icons))
            return;
        if (unit == UnitType.Premium)
            PlayPremiumAnim(icons);
        else
            PlayCollectAnim(icons);
    }

    private void PlayItems(FxSpawner spawner, int customCount, bool isSteady = false)
    {
        if (blockAnimation || !Object.ActiveInTree)
            return;
        if (isSteady)
            spawner.SpawnSteadily(customCount);
        else
            spawner.Spawn(customCount);
        RingCash();
    }

    private void RingCash()
    {
        double now = Clock.UnscaledTimeAsDouble;
        if (now - paidAt < CoinSeconds)
            return;
        cashSound.Clip = Sounds.Clip(coins[payments % coins.Length]);
        cashSound.Pitch = cashPitches[payments++ % cashPitches.Length];
        paidAt = now;
        Ring(cashSound);
    }

    private void Ring(SoundSource source)
    {
        if (cashSound.Enabled)
            source.Play();
    }

    /// <summary>Lets the panel light up shortly before an overtake, so that the player expects it.</summary>
    private void Glow(float timeToDefeat, bool halfFlare)
    {
        if (blockAnimation || !Object.ActiveInTree)
            return;
        if (timeToDefeat < (halfFlare ? FlareSeconds / 2f : FlareSeconds) && flareAnim is not { IsDone: false })
            flareAnim = Tween.Run(opponentTile, FlareSeconds, t => Motion.Scale(opponentTile, 1f + (0.16f * Hump(t))));
        if (timeToDefeat < GlowSeconds / 2f && glowAnim is not { IsDone: false })
            glowAnim = Tween.Run(glow, GlowSeconds, t => glow.Color = Color.White.Fade(Hump(t)));
    }

    private static float Hump(float t) => 4f * t * (1f - t);
}
