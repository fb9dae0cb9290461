namespace Balance;

/// <summary>Plays the real race: taps, buys parts, and after a lost boss fight earns cash until the boss looks beatable.</summary>
public sealed class SimulatedPlayer(Habits habits, Journey journey, Purse purse)
{
    /// <summary>The fewest seconds between a lost boss fight and the next attempt.</summary>
    private const double BreathAfterLoss = 5;

    /// <summary>How long the player waits to join a tournament before ascending without one.</summary>
    private const double SecondsToJoin = 5;

    /// <summary>The shortest time between two requests to join a tournament.</summary>
    private const double SecondsToForgive = 60;

    private readonly Shopper shopper = new(habits);
    private readonly Collector collector = new(purse);
    private readonly Recruiter recruiter = new(purse);
    private double time;
    private double nextTap;
    private double nextVisit = 2;
    private double nextErrands = 2;
    private double farmingSince;
    private double softAfterVisit;
    private double income;
    private double joinAsked = double.NegativeInfinity;

    private static double Soft => PlayerAmountController.Instance.SoftAmount.GetValue();

    private static bool Farming => GameManager.gameModeEnum == GameModeEnum.Farming;

    private bool Tapping => time % habits.TapRound < habits.TapSeconds || InFight;

    /// <summary>Whether the player is so strong that more strength wouldn't make this overtake any faster.</summary>
    public static bool IsWaiting => GameController.Instance.currentOpponent is { } car
        && PlayerGearScoreController.GetTotalGearScore() >= car.opponent.gearScore * (1f + MythicCardsData.overtakeReduction);

    private static bool InFight => GameController.Instance.currentOpponent?.opponent.IsBoss == true;

    /// <summary>Begins the next run. If a tournament is open, the player joins it, which begins a new run as well.</summary>
    public void Ascend()
    {
        double sinceAsked = time - joinAsked;
        if (sinceAsked < SecondsToJoin)
            return;
        income = softAfterVisit = 0;
        if (TournamentManager.GetButtonState() == TournamentButtonState.JoinToTournament && sinceAsked > SecondsToForgive)
        {
            joinAsked = time;
            TournamentManager.StartTournament();
        }
        else
        {
            AscendManager.ASCEND_RESET();
        }
    }

    public bool SeesSomethingToBuy() => shopper.SeesSomethingToBuy();

    /// <summary>Plays for one frame.</summary>
    public void Play(double seconds)
    {
        time += seconds;
        if (habits.TapsPerSecond > 0 && Tapping && time >= nextTap)
        {
            nextTap = time + (1 / habits.TapsPerSecond);
            GUIController.instance.Tap();
        }
        if (habits.TapsPerSecond > 0)
            Collector.LookAtRoad();
        if (!Farming)
            farmingSince = time;
        if (time >= nextVisit)
            LookIn();
    }

    /// <summary>Starts the skills that are ready. A player who watches the race keeps the strong ones for a boss.</summary>
    private void UseSkills()
    {
        foreach (SkillBase skill in GameController.Instance.skills)
        {
            bool isForBosses = skill.skillID is (int)SkillID.Skill_1 or (int)SkillID.Skill_3 or (int)SkillID.Skill_4;
            if (SkillsManager.GetSkillLv(skill.skillID) > 0 && skill.canRun && (InFight || !isForBosses || habits.TapsPerSecond <= 0))
                skill.Run();
        }
        PerkManager boosts = PerkManager.Instance;
        if (InFight && NitroPanel.instance.nitroCritAmount <= 0)
            boosts.Use(PerkType.CriticalNitro);
        if (Farming)
            boosts.Use(PerkType.Soft);
    }

    private void LookIn()
    {
        if (time >= nextErrands)
        {
            nextErrands = time + habits.ErrandsEverySeconds;
            Errands.Run(journey, purse, Collector.KnowsShop(time));
        }
        recruiter.LookAfterCrew();
        collector.LookIntoMenus(time);
        UseSkills();
        double earned = (Soft - softAfterVisit) / habits.GarageEverySeconds;
        // Average the income, since an opponent pays everything in one moment.
        double weight = System.Math.Min(1, habits.GarageEverySeconds / 20);
        income += (earned - income) * weight;
        shopper.Visit(income);
        softAfterVisit = Soft;
        nextVisit = time + habits.GarageEverySeconds;
        if (Farming && time - farmingSince >= BreathAfterLoss && BossLooksBeatable())
            ProgressBarController.instance.InitBossBattle();
    }

    private bool BossLooksBeatable()
    {
        Opponent boss = StagesManager.LoadCurrentStage().opponents[^1];
        return BossCall.CalmFight(boss).GetValue() * habits.StrengthInFight * SkillInFight(boss.timeLimit) >= boss.gearScore.GetValue() * 1.02;
    }

    /// <summary>The factor by which the first skill raises the strength, on average over a boss fight.</summary>
    private double SkillInFight(double seconds)
    {
        SkillBase fuel = GameController.Instance.skills[(int)SkillID.Skill_1];
        if (habits.TapsPerSecond <= 0 || SkillsManager.GetSkillLv(fuel.skillID) == 0 || !fuel.canRun)
            return 1;
        double share = System.Math.Min(1, fuel.GetMaxDurationTime() / seconds);
        return 1 + (share * (SkillsManager.GetSkillBonus(SkillID.Skill_1) - 1));
    }
}
