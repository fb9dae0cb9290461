using System;
using System.Collections.Generic;
using Engine;

/// <summary>The nitro gauge rises with taps and falls between them. After a critical tap, the gauge stays full while critical nitro lasts.</summary>
public sealed partial class NitroPanel : Component, IGuiControl
{
    private const float Full = 100f;

    /// <summary>The most that ordinary taps reach: the last gear belongs to critical nitro.</summary>
    private const float MostByTaps = 99.9f;

    /// <summary>In the lesson about the first opponent, only the tap with this number is critical.</summary>
    private const int LuckyTap = 5;

    public readonly List<CarGear> carGears = [];

    /// <summary>The gauge, in percent.</summary>
    public float nitroAmount;

    /// <summary>What is left of the critical nitro.</summary>
    public float nitroCritAmount;

    private float lastMultiplier = 1f;

    /// <summary>Seconds of critical nitro that aren't in the player's total yet.</summary>
    private float counter;

    /// <summary>Raised when the multiplier has changed.</summary>
    public static event Action? OnNitroMultChanged;

    public static NitroPanel instance => World.Need<NitroPanel>();

    private static bool IsFirstOpponent =>
        !TutorialController.tutorialFinished && TutorialController.GetStep() == TutorialStep.BeatFirstOpponent;

    private static float MostCritical =>
        StartParametersManager.GetCriticalNitroValueMax() + AscendManager.GetAscendBonus(AscendType.maxCritNitro);

    public void Init()
    {
        carGears.Clear();
        for (int gear = 1; gear <= CarGear.Count; gear++)
        {
            carGears.Add(new CarGear(
                gear, StartParametersManager.GetGearSpeedMultiplier(gear), StartParametersManager.GetGearPercentRequire(gear)));
        }
        if (gauge != null)
            gauge.SetGears(carGears);
    }

    /// <summary>Applies one tap to the gauge. Returns true for a critical one.</summary>
    public bool NitroTapAction()
    {
        bool critical = GetCriticNitroChance() >= Rng.Range(0f, 100f);
        if (critical)
            FillCritical();
        else if (nitroAmount < Full)
            RaiseGauge();
        nitroCritAmount = MathF.Min(nitroCritAmount, MostCritical);
        PayTap();
        return critical;
    }

    /// <summary>Applies a tap that is certain to be critical, for the tutorial.</summary>
    public void NitroTapForce()
    {
        PlayNitroAnimation();
        float gain = CriticalGain();
        nitroCritAmount += gain;
        nitroAmount = Full;
        ShowCritical(gain);
        if (IsFirstOpponent)
            TutorialController.ChangeStep(TutorialType.Basic);
    }

    /// <summary>Fills the gauge, and gives as much critical nitro as there can be.</summary>
    public void FillUp()
    {
        nitroCritAmount = MostCritical;
        nitroAmount = Full;
    }

    /// <summary>The multiplier of the highest gear reached. Raises <see cref="OnNitroMultChanged"/> if it has changed.</summary>
    public float GetNitroGrearScoreMultiplier()
    {
        float multiplier = 1f;
        for (int i = 0; i < carGears.Count; i++)
        {
            if (nitroAmount >= carGears[i].percentRequire)
                multiplier = MathF.Max(multiplier, carGears[i].nitroMultiplier);
        }
        if (multiplier != lastMultiplier)
        {
            lastMultiplier = multiplier;
            OnNitroMultChanged?.Invoke();
        }
        return multiplier;
    }

    public float GetCachedMult() => lastMultiplier;

    /// <summary>The chance of a critical tap, in percent. In the lesson about the first opponent, each call counts as a tap.</summary>
    public float GetCriticNitroChance()
    {
        if (!TutorialController.tutorialFinished)
        {
            if (TutorialController.GetStep() < TutorialStep.BeatFirstOpponent)
                return 0f;
            if (IsFirstOpponent)
                return ++TutorialController.nitroTaps == LuckyTap ? 100f : 0f;
        }
        return StartParametersManager.GetCriticalNitroChance()
            + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.CriticalNitroChance);
    }

    protected override void OnStep()
    {
        ShowGauge(nitroCritAmount / MostCritical);
        if (GameController.Instance is { GameStop: false, Waits: false })
            Drain(Time.deltaTime);
        AnimateGear();
    }

    private static float CriticalGain() =>
        StartParametersManager.GetCriticalNitroValue()
        + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.CriticalNitroBonus);

    private static void PayTap()
    {
        List<OpponentController> opponents = OpponentsController.Instance.opponents;
        bool pays = SkillsManager.IsRunning(SkillID.Skill_5);
        if (!pays || opponents.Count == 0)
            return;
        BigNumber reward = GameManager.RewardForOpponent(opponents[0].opponent)
            * GameController.Instance.CashMultiplier * SkillsManager.GetSkillBonus(SkillID.Skill_5);
        PlayerAmountController.Instance.SoftAmount += reward.FloorRoundedValue();
    }

    private void FillCritical()
    {
        PlayNitroAnimation();
        PlayerDataController.totalBoostCount.Value++;
        bool first = IsFirstOpponent;
        float gain = first ? Full : CriticalGain();
        nitroCritAmount = MathF.Min(nitroCritAmount + gain, MostCritical);
        if (SkillsManager.IsRunning(SkillID.Skill_4))
        {
            float bonus = SkillsManager.GetSkillBonus(SkillID.Skill_4);
            nitroCritAmount += bonus;
            gain += bonus;
        }
        nitroAmount = Full;
        ShowCritical(gain);
        if (first)
            TutorialController.ChangeStep(TutorialType.Basic);
    }

    private void RaiseGauge()
    {
        nitroAmount += StartParametersManager.GetGearChangeUpPerTap();
        if (nitroAmount >= Full)
            nitroAmount = MostByTaps;
    }

    private void Drain(float seconds)
    {
        if (nitroCritAmount > 0f)
        {
            counter += seconds;
            if (counter >= 1f)
            {
                DailyChallengeController.AddProgress(ChallengeType.critical_duration, 1);
                // Don't add single frames: after some days of nitro, the time of one frame is too small to change the sum.
                PlayerDataController.NitroTimeCount += counter;
                counter = 0f;
            }
            nitroCritAmount -= StartParametersManager.GetCriticalNitroValueLossPerSecond() * seconds;
            nitroAmount = Full;
        }
        else if (nitroAmount > 0f)
        {
            nitroAmount = MathF.Max(nitroAmount - (StartParametersManager.GetGearChangeDownPerSecond() * seconds), 0f);
        }
    }
}
