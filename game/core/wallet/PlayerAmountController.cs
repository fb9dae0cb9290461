using System;
using System.Collections.Generic;
using Engine;

/// <summary>The wallet: the amounts of the five currencies, each announced and saved at every change.</summary>
/// <remarks>There is no add or spend: callers read an amount, test that it suffices, and set the new total.</remarks>
public sealed class PlayerAmountController
{
    /// <summary>The bars redraw at most twice a second, however fast money comes in.</summary>
    private const float MinUpdateTime = 0.5f;

    private const string SoftMaxKey = "SoftMax";
    private const string AscendMaxKey = "AscendMax";
    private const int MostIcons = 15;

    private static readonly SpendingHistory premiumList = new();
    private static readonly SpendingHistory collectList = new();

    private static PlayerAmountController? instance;

    /// <summary>Set right before a soft change that the player must see at once.</summary>
    public bool forceUpdate;

    public Action? SoftAction;
    public Action? PremiumAction;
    public Action? AscendAction;
    public Action? CollectAction;
    public Action? GuildAction;

    private BigNumber? softAmount;
    private BigNumber? premiumAmount;
    private BigNumber? ascendAmount;
    private BigNumber? collectAmount;
    private BigNumber? guildAmount;
    private BigNumber? softAmountMax;
    private BigNumber? ascendAmountMax;
    private float lastSoftUpdate;
    private bool softDirty;

    private PlayerAmountController()
    {
    }

    public static PlayerAmountController Instance => instance ??= new PlayerAmountController();

    public BigNumber SoftAmount
    {
        get => softAmount ??= Load(UnitType.Soft, GetSoftDefaultAmount());
        set
        {
            if (!IsAmount(value, UnitType.Soft))
                return;
            if (TaskTutorialController.instance is { } tutorial)
                tutorial.SetTaskProgress(TaskProgressType.GetSoft);
            softAmount = value;
            UnitsDataController.SaveBigNumber(value, UnitType.Soft);
            if (value > SoftAmountMax)
                SoftAmountMax = value;
            if (!forceUpdate && Time.realtimeSinceStartup - lastSoftUpdate < MinUpdateTime)
                softDirty = true;
            else
                TellSoft();
        }
    }

    public BigNumber PremiumAmount
    {
        get => premiumAmount ??= Load(UnitType.Premium, GetPremiumDefaultAmount());
        set
        {
            if (!IsAmount(value, UnitType.Premium))
                return;
            BigNumber change = value - PremiumAmount;
            if (change < 0)
                AddPremiumList(change);
            if (IconsFor(change) is > 0 and int icons && World.One<ProgressBarController>() is { } bar)
                bar.PlayPremiumAnim(icons);
            premiumAmount = value;
            UnitsDataController.SaveBigNumber(value, UnitType.Premium);
            PremiumAction?.Invoke();
        }
    }

    public BigNumber CollectAmount
    {
        get => collectAmount ??= Load(UnitType.Collect, GetCollectDefaultAmount());
        set
        {
            if (!IsAmount(value, UnitType.Collect))
                return;
            BigNumber change = value - CollectAmount;
            if (change < 0)
                AddCollectList(change);
            if (IconsFor(change) is > 0 and int icons && World.One<ProgressBarController>() is { } bar)
                bar.PlayCollectAnim(icons);
            collectAmount = value;
            UnitsDataController.SaveBigNumber(value, UnitType.Collect);
            CollectAction?.Invoke();
        }
    }

    public BigNumber AscendAmount
    {
        get => ascendAmount ??= Load(UnitType.Ascend, GetAscendDefaultAmount());
        set
        {
            if (!IsAmount(value, UnitType.Ascend))
                return;
            ascendAmount = value;
            UnitsDataController.SaveBigNumber(value, UnitType.Ascend);
            // The whole new amount, not the change: the statistics pane has always shown this total.
            AscendAmountMax += value;
            AscendAction?.Invoke();
        }
    }

    public BigNumber GuildAmount
    {
        get => guildAmount ??= Load(UnitType.Guild, GetGuildDefaultAmount());
        set
        {
            if (!IsAmount(value, UnitType.Guild))
                return;
            if (guildAmount is { } previous && Math.Truncate((float)(value - previous)) is >= 1.0 and double gain)
                DailyChallengeController.AddProgress(ChallengeType.guild_points_collect, gain);
            guildAmount = value;
            UnitsDataController.SaveBigNumber(value, UnitType.Guild);
            GuildAction?.Invoke();
        }
    }

    /// <summary>The most soft currency ever held.</summary>
    public BigNumber SoftAmountMax
    {
        get
        {
            if (softAmountMax == null)
                LoadSoftMax();
            return softAmountMax!.Value;
        }

        set
        {
            softAmountMax = value;
            PlayerPrefsController.SetString(SoftMaxKey, value.GetSaveFormat());
        }
    }

    public BigNumber AscendAmountMax
    {
        get => ascendAmountMax ??= new BigNumber(PlayerPrefsController.GetString(AscendMaxKey, "0"));
        set
        {
            ascendAmountMax = value;
            PlayerPrefsController.SetString(AscendMaxKey, value.GetSaveFormat());
        }
    }

    /// <summary>Forgets what was read, after another saved state took the place of this one.</summary>
    public static void Clear()
    {
        premiumList.Clear();
        collectList.Clear();
        PlayerAmountController wallet = Instance;
        wallet.softAmount = wallet.premiumAmount = wallet.ascendAmount = wallet.collectAmount = wallet.guildAmount = null;
        wallet.softAmountMax = wallet.ascendAmountMax = null;
    }

    public void LoadSoftMax() => softAmountMax = new BigNumber(PlayerPrefsController.GetString(SoftMaxKey, "0"));

    public BigNumber GetSoftDefaultAmount() =>
        StartParametersManager.GetStartSoftCurrency() + AscendManager.GetAscendBonus(AscendType.maxCritNitro);

    public BigNumber GetPremiumDefaultAmount() => StartParametersManager.GetStartPremiumCurrency();

    public BigNumber GetAscendDefaultAmount() => StartParametersManager.GetStartAscendCurrency();

    public BigNumber GetCollectDefaultAmount() =>
        StartParametersManager.GetStartCollectCurrency() + AscendManager.GetAscendBonus(AscendType.maxCritNitro);

    public BigNumber GetGuildDefaultAmount() => 0;

    /// <summary>Back to the start amount, for a new ascend.</summary>
    public void ResetSoftValue()
    {
        SoftAmount = GetSoftDefaultAmount().FloorRoundedValue();
        SoftAction?.Invoke();
    }

    /// <summary>What was spent in the last 20 minutes, as a negative amount.</summary>
    public BigNumber GetLastMinutesPremiumCount() => premiumList.Sum(PlayfabManager.Instance.ServerTime);

    public BigNumber GetLastMinutesCollectCount() => collectList.Sum(PlayfabManager.Instance.ServerTime);

    public void AddPremiumList(BigNumber cash) => premiumList.Add(PlayfabManager.Instance.ServerTime, cash);

    public void AddCollectList(BigNumber cash) => collectList.Add(PlayfabManager.Instance.ServerTime, cash);

    /// <summary>Announces a held-back soft change as soon as it may be told.</summary>
    public IEnumerator<Wait> UpdateSoftC()
    {
        while (true)
        {
            if (softDirty && Time.realtimeSinceStartup - lastSoftUpdate >= MinUpdateTime)
                TellSoft();
            yield return default;
        }
    }

    /// <summary>A start amount goes through its save text, so that it is the same before and after the first save.</summary>
    private static BigNumber Load(UnitType type, BigNumber start) => UnitsDataController.LoadBigNumber(type, start.GetSaveFormat());

    /// <summary>An overflow or a division by zero must not take what the player has.</summary>
    private static bool IsAmount(BigNumber value, UnitType type)
    {
        if (value.IsFinite)
            return true;
        Log.Error($"The {type} amount was to become {value}; it stays as it was.");
        return false;
    }

    private static int IconsFor(BigNumber change) => (int)Math.Clamp((float)change, 0f, MostIcons);

    private void TellSoft()
    {
        softDirty = false;
        forceUpdate = false;
        lastSoftUpdate = Time.realtimeSinceStartup;
        SoftAction?.Invoke();
    }
}
