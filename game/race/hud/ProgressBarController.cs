using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The race's panel: the opponent's strength, the time for a boss, the place in the stage and the reward.</summary>
public sealed partial class ProgressBarController : Component
{
    private const float TimerSeconds = 1f;
    private const int HurrySeconds = 5;

    public Shape face = null!;
    public Label stageText = null!;
    public Label enemyInStage = null!;
    public StageProgress stageProgress = null!;
    public Image stageIcon = null!;
    public Bar progressBar = null!;
    public IconTile opponentTile = null!;
    public Bar progressBarTime = null!;
    public Label timeText = null!;
    public SceneObject progressBarTimeBackground = null!;
    public Chip reward = null!;
    public SceneObject bossBattleButton = null!;
    public SceneObject quitBossBattleButton = null!;
    public BoostChip doubleCash = null!;
    public BoostChip fourfoldCash = null!;

    private bool doubleCashTimerOn;
    private int lastTenths = -1;

    public static ProgressBarController instance => World.Need<ProgressBarController>();

    /// <summary>The title of what is being raced: a stage, its boss, or a warm-up before the boss.</summary>
    public static string Title => TitleOf(GameController.isBossBattle);

    public void SetReward(string text) => reward.Text = text;

    public void SetEnnemyInStage(int _enemyInStage, int _enemysInStage)
    {
        int total = _enemysInStage < _enemyInStage ? _enemyInStage + 1 : _enemysInStage;
        enemyInStage.Text = string.Create(CultureInfo.CurrentCulture, $"{_enemyInStage} {$"/ {total}".In(Palette.Text2)}");
        stageProgress.Count = total;
        stageProgress.Done = _enemyInStage - 1;
        SetQuitBossButton(_enemyInStage, total);
        ShowTitle();
    }

    /// <summary>Shows how much strength an ordinary opponent has left. When the opponent is beaten, cash flies to the cash counter.</summary>
    public void UpdateProgressBar(float _progress, float timetoDefeat)
    {
        if (progressBarTimeBackground.Active)
            ShowBoss(false);
        ShowStrength(_progress);
        Glow(timetoDefeat, halfFlare: true);
        if (_progress > 0f || blockAnimation || !Object.ActiveInTree)
            return;
        WinFrom(GameController.Instance.currentOpponent?.carParent?.Position);
        PlayOvertakeCash(0);
    }

    /// <summary>Shows how much strength a boss has left, and how much of the time for the fight is used.</summary>
    public void UpdateProgressBarBoss(float _progress, float _progressTime, float maxTime, float timeToDefeat)
    {
        if (progressBarTimeBackground.Active != GameController.IsBossFight)
            ShowBoss(GameController.IsBossFight);
        ShowStrength(_progress);
        ShowTime(1f - _progressTime);
        Glow(timeToDefeat, halfFlare: false);
        // The cash flies later, when BossResult has shown the victory.
        if (_progress > 0f || blockAnimation)
            return;
        // Bosses who fall at once follow each other quickly. Instead of a fanfare, each has a note that leads up to the sound of the completed
        // division. A new best stage has its fanfare if it is celebrated.
        int stage = GameController.Instance.currentOpponent!.opponent.stageNumber;
        if (GameController.IsBossFight || (stage > PlayerDataController.maxRace.Value && !BossResult.instance.IsRush))
            PlayCollect();
        else
            Sounds.PlayStar(League.Of(stage).StageInDivision);
    }

    protected override void OnCreated()
    {
        doubleCashTimerOn = RemoteConfig.GetBoolean("doubleCashTimerOn");
        ShowBoss(false);
        PlayerAmountController.Instance.Changed += ShowWon;
    }

    protected override void OnDestroyed() => PlayerAmountController.Instance.Changed -= ShowWon;

    protected override void OnEnabled()
    {
        ShowBonuses();
        CallEvery(TimerSeconds, ShowBonuses);
    }

    protected override void OnStep()
    {
        bool farming = GameManager.gameModeEnum == GameModeEnum.Farming;
        if (bossBattleButton.Active != farming)
        {
            bossBattleButton.Active = farming;
            ShowTitle();
        }
    }

    private static string TitleOf(bool boss) => GameManager.gameModeEnum == GameModeEnum.Farming
        ? LocalizationManager.GetText("race_farming")
        : boss
            ? LocalizationManager.GetText("race_boss")
            : LocalizationManager.GetText("race_stage", NumberText.Of(GameManager.currentStage?.stageNumber ?? 1));

    private void ShowStrength(float left)
    {
        progressBar.Value = 1f - MathF.Max(left, 0f);
        if (GameController.Instance.currentOpponent is not { } opponent)
            return;
        Span<char> text = stackalloc char[BigNumber.LongestAmount];
        BigNumber strength = left > 0f ? opponent._gearScore : 0;
        progressBar.SetText(text[..strength.WriteAmount(text)]);
    }

    private void ShowTime(float used)
    {
        progressBarTime.Set(MathF.Max(used, 0f));
        // From green to yellow in the first half of the time, and on to red in the second.
        if (used < 0.5f)
            progressBarTime.Mix(BarFill.Mint, BarFill.Amber, used * 2f);
        else
            progressBarTime.Mix(BarFill.Amber, BarFill.Coral, (used * 2f) - 1f);
        int tenths = (int)MathF.Ceiling(MathF.Max(GameController.Instance.currentOpponent?._timeLimit ?? 0f, 0f) * 10f);
        if (tenths == lastTenths)
            return;
        // Play a tick in each of the last seconds.
        if (tenths < lastTenths && tenths % 10 == 0 && tenths is > 0 and <= HurrySeconds * 10)
            Sounds.PlayInView(hurrySound);
        lastTenths = tenths;
        timeText.Text = LocalizationManager.GetText("time_seconds", NumberText.Of(tenths / 10f, "0.0"));
    }

    private void ShowBoss(bool boss)
    {
        progressBarTimeBackground.Active = boss;
        face.Surface = boss ? Surfaces.HotGlass : Surfaces.Glass;
        face.Rect.Height = Look.Px(boss ? BossHeight : Height);
        opponentTile.Color = boss ? TileColor.Coral : TileColor.Blue;
        opponentTile.SetIcon(boss ? "goal-boss" : "goal-rival");
        stageIcon.Color = boss ? Palette.CoralText : Palette.Text2;
        ShowTitle();
    }

    private void ShowTitle()
    {
        // The panel keeps the stage's title for a boss who falls at once.
        string title = TitleOf(progressBarTimeBackground.Active);
        // In a warm-up, also show for which stage it is.
        stageText.Text = GameManager.gameModeEnum == GameModeEnum.Farming
            ? title + " " + LocalizationManager.GetText("race_stage", NumberText.Of(StagesDataController.LoadCurrentStageNumber())).In(Palette.Text2)
            : title;
        float end = (stageText.Rect.AnchoredPosition.X + stageText.TextSize.X) / Look.Px(1f);
        stageProgress.Strip(13f, 14f, MathF.Max(TitleRoom, end + 10f), 112f);
    }

    /// <summary>Shows the running cash bonuses beside the nitro gauge. Only a bonus from a collectible can show its time left.</summary>
    private void ShowBonuses()
    {
        GameController.Instance.ShowCashMultiplier();
        doubleCash.Left = fourfoldCash.Left = doubleCashTimerOn && TapRewardController.DoubleBonusActive
            ? TimeText.Of((TapRewardController.doubleCashTime - ServerClock.Now).TotalSeconds)
            : "";
    }
}
