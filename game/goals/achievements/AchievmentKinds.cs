using System;

/// <summary>An achievement for the highest value that the player ever had. That value is saved.</summary>
public abstract class RecordAchievment(AchievmentType type) : AchievmentBase(type)
{
    protected override BigNumber Have => Record.Value;

    protected abstract Saved<int> Record { get; }

    protected abstract int Now { get; }

    protected override void Measure()
    {
        int now = Now;
        if (Record.Value < now)
            Record.Value = now;
    }
}

/// <summary>The highest power that the player ever had. An ascend resets the power, but not this value.</summary>
public sealed class PerformanceAchievment() : AchievmentBase(AchievmentType.Performance)
{
    protected override BigNumber Have => PlayerGearScoreController.GearScoreAmountMax;
}

/// <summary>The most cash that the player ever had, even if it is spent by now.</summary>
public sealed class CashAchievment() : AchievmentBase(AchievmentType.CollectSoft)
{
    protected override BigNumber Have => PlayerAmountController.Instance.SoftAmountMax;
}

public sealed class NormalOpponentAchievment() : AchievmentBase(AchievmentType.NormalOpponent)
{
    protected override BigNumber Have => PlayerDataController.defeatedOpponents.Value;
}

/// <summary>Leagues completed.</summary>
public sealed class GrandPrixAchievment() : RecordAchievment(AchievmentType.GrandPrix)
{
    protected override Saved<int> Record => PlayerDataController.maxGP;

    protected override int Now => League.Of(StagesDataController.LoadCurrentStageNumber()).Index;
}

public sealed class TapAchevment() : AchievmentBase(AchievmentType.Tap)
{
    protected override BigNumber Have => PlayerDataController.tapCount.Value;
}

public sealed class SkillAchievment() : AchievmentBase(AchievmentType.Skill)
{
    protected override BigNumber Have => PlayerDataController.skillUsedCount.Value;
}

/// <summary>Minutes of critical nitro.</summary>
public sealed class NitroAchievment() : AchievmentBase(AchievmentType.Nitro)
{
    protected override BigNumber Have => PlayerDataController.NitroTimeCount / 60.0;
}

public sealed class AscendAchievment() : AchievmentBase(AchievmentType.Ascend)
{
    protected override BigNumber Have => PlayerDataController.AscendsCount;
}

public sealed class CardAchievment() : RecordAchievment(AchievmentType.Cards)
{
    protected override Saved<int> Record => PlayerDataController.maxCards;

    protected override int Now => CardManager.Instance.GetAllCardsCount();
}

public sealed class UniqueCardAchievment() : RecordAchievment(AchievmentType.UniqueCard)
{
    protected override Saved<int> Record => PlayerDataController.maxUniqueCards;

    protected override int Now => CardManager.Instance.GetUniqueCardsCount();
}

public sealed class TrophyAchievement() : AchievmentBase(AchievmentType.Trophy)
{
    protected override BigNumber Have => PlayerDataController.trophyCount.Value;
}

/// <summary>The cars that the player has unlocked. The car from the tutorial doesn't count.</summary>
public sealed class CarAchievement() : AchievmentBase(AchievmentType.Cars)
{
    protected override BigNumber Have => Math.Max(CarManager.Instance.GetUnlockCarsCount() - 1, 0);
}

public sealed class TournamentAchievement() : AchievmentBase(AchievmentType.Tournament)
{
    protected override BigNumber Have => PlayerDataController.AscendsCount;
}

/// <summary>The most guild points that the player had since the race scene was loaded.</summary>
public sealed class GuildPointsAchievement() : AchievmentBase(AchievmentType.GuildPoints)
{
    private BigNumber max;

    protected override BigNumber Have => max;

    protected override void Measure()
    {
        if (PlayerAmountController.Instance.GuildAmount > max)
            max = PlayerAmountController.Instance.GuildAmount;
    }
}
