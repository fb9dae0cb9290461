using System;
using System.Numerics;
using Engine;

/// <summary>What flies, glows and rings when the race pays.</summary>
public sealed partial class ProgressBarController
{
    private const float GlowSeconds = 0.5f;
    private const float FlareSeconds = 0.4f;
    private const int MostIcons = 15;

    /// <summary>Cash that comes thick and fast rings more softly; after this many seconds it is an event again.</summary>
    private const float RestSeconds = 1.2f;
    private const float SoftestCash = 0.5f;

    /// <summary>Between two coins: more of them would only be noise.</summary>
    private const double CoinSeconds = 0.12;

    /// <summary>No two payments in a row ring alike.</summary>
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

    /// <summary>Where won currency bursts out.</summary>
    public Transform rewardSource = null!;

    private bool blockAnimation;
    private Tween? glowAnim;
    private Tween? flareAnim;
    private int payments;
    private double paidAt = double.NegativeInfinity;

    /// <summary>Windows that cover the race keep rewards from flying behind them.</summary>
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

    /// <summary>From now on rewards burst out of this place on the road; without one, of the middle of the screen.</summary>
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

    /// <summary>The cash of an overtaken opponent.</summary>
    public void PlayCash()
    {
        fxSpawnerSoft.Spawn(0);
        RingCash();
    }

    /// <summary>A boss is beaten.</summary>
    public void PlayCollect() => Ring(collectSound);

    public void PlayCashAnimation(int customCount) => PlayItems(fxSpawnerSoft, customCount);

    public void PlayAscendAnimation(int customCount) => PlayItems(fxSpawnerAscend, customCount);

    public void PlayGuildCashAnimation() => PlayItems(fxSpawnerGuild, 0);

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

    /// <summary>Diamonds and blueprints fly to the wallet, one for each that was won.</summary>
    private void ShowWon(UnitType unit, BigNumber change)
    {
        if (unit is not (UnitType.Premium or UnitType.Collect) || (int)Math.Clamp((float)change, 0f, MostIcons) is not (> 0 and int icons))
            return;
        if (unit == UnitType.Premium)
            PlayPremiumAnim(icons);
        else
            PlayCollectAnim(icons);
    }

    private void PlayItems(FxSpawner spawner, int customCount)
    {
        if (blockAnimation || !Object.ActiveInTree)
            return;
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
        cashSound.Volume = float.Lerp(SoftestCash, 1f, (float)Math.Min((now - paidAt) / RestSeconds, 1.0));
        paidAt = now;
        Ring(cashSound);
    }

    private void Ring(SoundSource source)
    {
        if (cashSound.Enabled)
            source.Play();
    }

    /// <summary>Shortly before an overtake the panel lights up, so that the moment does not come out of nothing.</summary>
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
