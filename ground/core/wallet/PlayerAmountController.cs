using System;
using System.Collections.Generic;
using Engine;

/// <summary>The wallet: the amounts of the five currencies. Every change is saved and announced.</summary>
/// <remarks>There is no add or spend: callers read an amount, test that it suffices, and set the new total.</remarks>
public sealed class PlayerAmountController
{
    /// <summary>The key under which the diamonds are saved.</summary>
    public const string PremiumKey = "PremiumeNotationAmount";

    /// <summary>
    /// Seconds between two announcements of new cash, so that the displays don't redraw with every payment. <see cref="forceUpdate"/> skips the
    /// wait.
    /// </summary>
    private const float MinUpdateTime = 0.5f;

    private static readonly SpendingHistory premiumList = new();
    private static readonly SpendingHistory collectList = new();

    private static PlayerAmountController? instance;

    /// <summary>Set this right before a change of the cash that the player must see at once.</summary>
    public bool forceUpdate;

    /// <summary>Returns the bonus that is added to the start amount of cash or tickets. Code in a higher layer sets this function.</summary>
    public Func<UnitType, BigNumber> startGift = static _ => 0;

    public Action? SoftAction;
    public Action? PremiumAction;
    public Action? AscendAction;
    public Action? CollectAction;
    public Action? GuildAction;

    /// <summary>Raised when an amount was set, with the difference to the old one.</summary>
    public event Action<UnitType, BigNumber>? Changed;

    private readonly Saved<BigNumber?> softAmount = new("SofteNotationAmount", null);
    private readonly Saved<BigNumber?> premiumAmount = new(PremiumKey, null);
    private readonly Saved<BigNumber?> ascendAmount = new("AscendeNotationAmount", null);
    private readonly Saved<BigNumber?> collectAmount = new("CollecteNotationAmount", null);
    private readonly Saved<BigNumber?> guildAmount = new("GuildeNotationAmount", null);
    private readonly Saved<BigNumber> softAmountMax = new("SoftMax", 0);
    private readonly Saved<BigNumber> ascendAmountMax = new("AscendMax", 0);
    private float lastSoftUpdate;
    private bool softDirty;
    private BigNumber promised;

    /// <summary>When another saved state replaces this one, the wallet forgets what was spent lately and what is promised.</summary>
    private PlayerAmountController() => PlayerPrefsController.Replaced += static () =>
    {
        premiumList.Clear();
        collectList.Clear();
        Instance.promised = 0;
    };

    public static PlayerAmountController Instance => instance ??= new PlayerAmountController();

    private static StartParametersContainer Table => StartParametersContainer.GetInstance();

    public BigNumber SoftAmount
    {
        get => softAmount.Value ?? GetSoftDefaultAmount();
        set
        {
            if (!Change(UnitType.Soft, softAmount, SoftAmount, value))
                return;
            if (value > SoftAmountMax)
                SoftAmountMax = value;
            if (!forceUpdate && Time.realtimeSinceStartup - lastSoftUpdate < MinUpdateTime)
                softDirty = true;
            else
                TellSoft();
        }
    }

    /// <summary>The diamonds that the player can spend, without those that are <see cref="Promise">promised</see>.</summary>
    public BigNumber PremiumAmount
    {
        get => (premiumAmount.Value ?? GetPremiumDefaultAmount()) - promised;
        set
        {
            if (Change(UnitType.Premium, premiumAmount, PremiumAmount + promised, value + promised, AddPremiumList))
                PremiumAction?.Invoke();
        }
    }

    public BigNumber CollectAmount
    {
        get => collectAmount.Value ?? GetCollectDefaultAmount();
        set
        {
            if (Change(UnitType.Collect, collectAmount, CollectAmount, value, AddCollectList))
                CollectAction?.Invoke();
        }
    }

    public BigNumber AscendAmount
    {
        get => ascendAmount.Value ?? GetAscendDefaultAmount();
        set
        {
            if (!Change(UnitType.Ascend, ascendAmount, AscendAmount, value))
                return;
            // Adds the whole new amount, not only the change. The statistics pane shows this sum.
            AscendAmountMax += value;
            AscendAction?.Invoke();
        }
    }

    public BigNumber GuildAmount
    {
        get => guildAmount.Value ?? GetGuildDefaultAmount();
        set
        {
            if (Change(UnitType.Guild, guildAmount, GuildAmount, value))
                GuildAction?.Invoke();
        }
    }

    /// <summary>The most soft currency ever held.</summary>
    public BigNumber SoftAmountMax
    {
        get => softAmountMax.Value;
        set => softAmountMax.Value = value;
    }

    public BigNumber AscendAmountMax
    {
        get => ascendAmountMax.Value;
        set => ascendAmountMax.Value = value;
    }

    /// <summary>
    /// Sets diamonds aside for a purchase that the service hasn't confirmed yet. Call <see cref="Settle"/> when the answer comes. Until then,
    /// the saved game still contains these diamonds. If the player has fewer, all of them are set aside.
    /// </summary>
    public void Promise(BigNumber cost)
    {
        BigNumber owned = PremiumAmount;
        promised += cost < owned ? cost : owned;
        PremiumAction?.Invoke();
    }

    /// <summary>Ends a promise: the diamonds are either spent now, or can be spent again.</summary>
    public void Settle(BigNumber cost, bool isPaid)
    {
        // Another saved game may have been loaded since, without this promise and with too few diamonds.
        promised = promised > cost ? promised - cost : 0;
        if (isPaid)
            PremiumAmount = PremiumAmount > cost ? PremiumAmount - cost : 0;
        else
            PremiumAction?.Invoke();
    }

    public BigNumber GetSoftDefaultAmount() =>
        AsSaved(Table.GetStartSoftCurrencyData() + startGift(UnitType.Soft));

    public BigNumber GetPremiumDefaultAmount() => AsSaved(Table.GetStartPremiumCurrencyData());

    public BigNumber GetAscendDefaultAmount() => AsSaved(Table.GetStartAscendCurrencyData());

    public BigNumber GetCollectDefaultAmount() =>
        AsSaved(Table.GetStartCollectCurrencyData() + startGift(UnitType.Collect));

    public BigNumber GetGuildDefaultAmount() => 0;

    /// <summary>Sets the cash back to its start amount, for a new run.</summary>
    public void ResetSoftValue()
    {
        SoftAmount = GetSoftDefaultAmount().FloorRoundedValue();
        SoftAction?.Invoke();
    }

    /// <summary>What was spent in the last 20 minutes, as a negative amount.</summary>
    public BigNumber GetLastMinutesPremiumCount() => premiumList.Sum(ServerClock.Now);

    public BigNumber GetLastMinutesCollectCount() => collectList.Sum(ServerClock.Now);

    public void AddPremiumList(BigNumber cash) => premiumList.Add(ServerClock.Now, cash);

    public void AddCollectList(BigNumber cash) => collectList.Add(ServerClock.Now, cash);

    /// <summary>Announces delayed changes of the cash, at most once in <see cref="MinUpdateTime"/> seconds.</summary>
    public IEnumerator<Wait> UpdateSoftC()
    {
        while (true)
        {
            if (softDirty && Time.realtimeSinceStartup - lastSoftUpdate >= MinUpdateTime)
                TellSoft();
            yield return default;
        }
    }

    /// <summary>Rounds a start amount to the seven digits that a save keeps.</summary>
    private static BigNumber AsSaved(BigNumber amount)
    {
        double value = amount.GetValue();
        // Amounts are read in every frame, so a text is only made for those that may have more digits.
        return double.IsInteger(value) && Math.Abs(value) < 1e7 ? amount : new(amount.GetSaveFormat());
    }

    /// <summary>Saves a new amount and announces the difference. Refuses infinity and NaN, which would destroy what the player has.</summary>
    private bool Change(UnitType unit, Saved<BigNumber?> amount, BigNumber from, BigNumber to, Action<BigNumber>? noteSpent = null)
    {
        if (!to.IsFinite)
        {
            Log.Error($"The {unit} amount was to become {to}; it stays as it was.");
            return false;
        }
        BigNumber change = to - from;
        if (change < 0)
            noteSpent?.Invoke(change);
        amount.Value = to;
        // Cash and guild points come with each opponent, so they aren't saved at once, but with the regular save each second.
        if (unit is not (UnitType.Soft or UnitType.Guild))
            Settings.Flush();
        Changed?.Invoke(unit, change);
        return true;
    }

    private void TellSoft()
    {
        softDirty = false;
        forceUpdate = false;
        lastSoftUpdate = Time.realtimeSinceStartup;
        SoftAction?.Invoke();
    }
}
