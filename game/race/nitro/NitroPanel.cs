using System;
using System.Collections.Generic;
using Engine;

/// <summary>
/// The nitro gauge turns taps into speed: they raise it through its gears, it drains all the time, and a lucky tap fills
/// a reserve that holds it at the top.
/// </summary>
public sealed partial class NitroPanel : Component, IGuiControl
{
    private const float Full = 100f;

    /// <summary>As far as ordinary taps come: the last gear belongs to critical nitro.</summary>
    private const float MostByTaps = 99.9f;

    /// <summary>The tap that is sure to be critical while the first opponent is to be beaten.</summary>
    private const int LuckyTap = 5;

    public readonly List<CarGear> carGears = [];

    /// <summary>The gauge, in percent.</summary>
    public float nitroAmount;

    /// <summary>What is left of the critical nitro.</summary>
    public float nitroCritAmount;

    private float lastMultiplier = 1f;

    /// <summary>Seconds of critical nitro since they were last counted.</summary>
    private float counter;

    /// <summary>The multiplier has changed.</summary>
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

    /// <summary>What one tap does to the gauge; true for a critical one.</summary>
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

    /// <summary>A critical tap for certain, as the tutorial gives it.</summary>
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

    /// <summary>A full gauge, and as much critical nitro as there can be.</summary>
    public void FillUp()
    {
        nitroCritAmount = MostCritical;
        nitroAmount = Full;
    }

    /// <summary>The multiplier of the highest gear reached; tells the listeners when it is another than before.</summary>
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

    /// <summary>The chance of a critical tap, in percent.</summary>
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
        if (!GameController.Instance.GameStop)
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
                // Not frame by frame: after some days of nitro a frame is too little to move the sum.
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
