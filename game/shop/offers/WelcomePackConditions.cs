using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>A place in the sequence of the shop's offers.</summary>
/// <param name="id">Its row, from 0.</param>
/// <param name="packId">The group that it belongs to; 0 is the offer for new players.</param>
/// <param name="order">The offers follow each other row by row as long as this number grows.</param>
/// <param name="carsToShowPack">The group is reached when the player owns one of these cars; 0 means always.</param>
/// <param name="iapId">The product.</param>
/// <param name="packActiveTime">How long the offer stays, in minutes.</param>
public sealed record WelcomePackCondData(int id, int packId, int order, int[] carsToShowPack, string iapId, int packActiveTime)
{
    public bool canShowPack() => Array.Exists(carsToShowPack, static car => car == 0 || CarManager.Instance.IsCarUnlock(car));
}

/// <summary>The current offer at the top of the shop. When its time is over, the next one follows at once.</summary>
public sealed class WelcomePackConditions : ContentContainer
{
    private const int AfterWelcome = 7;
    private const int Again = 1;

    private static readonly Saved<int> current = new("welcomePackCondId", 0);
    private static readonly Saved<DateTime> finishTime = new("packFinishTime", default);
    private static readonly Saved<int> highestGroup = new("maxPackShowed", 0);
    private static readonly Saved<bool> welcomed = new("welcomePackShowed", false);

    private static WelcomePackConditions? instance;

    public List<WelcomePackCondData> packs = [];

    private WelcomePackConditions() => contentName = "welcome_starter_pack_condition";

    /// <summary>Raised when another offer has begun.</summary>
    public static event Action? NextPackAction;

    public static WelcomePackConditions Instance => Loaded(instance ??= new WelcomePackConditions());

    /// <summary>The row of the current offer.</summary>
    public static int actualPackId
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>The moment at which the current offer ends, in ticks.</summary>
    public static long packFinishTime
    {
        get => finishTime.Value.Ticks;
        set => finishTime.Value = new DateTime(value);
    }

    public static int maxPackShowed
    {
        get => highestGroup.Value;
        set => highestGroup.Value = value;
    }

    public static bool welcomePackShowed
    {
        get => welcomed.Value;
        set => welcomed.Value = value;
    }

    /// <summary>Ticks left for the current offer. Reading this after the offer's end starts the next offer and returns 0.</summary>
    public static long timeToFinishPack
    {
        get
        {
            long left = packFinishTime - Now.Ticks;
            if (left > 0 && !ServerClock.RanAhead(finishTime.Value, TimeOf(actualPackId)))
                return left;
            ShowNextPack();
            return 0;
        }
    }

    /// <summary>Cards for each crew member or skill of an offer.</summary>
    public static int cardsInPack => FirebaseRemoteHelper.cardsDropConfig?.special_pack_card_amount ?? 0;

    public static int blueprintsInPack => FirebaseRemoteHelper.cardsDropConfig?.special_pack_blueprint_amount ?? 0;

    private static DateTime Now => ServerClock.Now;

    public static WelcomePack? GetActualPack() =>
        actualPackId >= 0 && actualPackId < Instance.packs.Count ? WelcomePackContainer.GetPack(Instance.packs[actualPackId].iapId) : null;

    public static void ShowNextPack()
    {
        if (Instance.packs.Count > 0)
            Begin(Math.Clamp(Next(instance!.packs), 0, instance.packs.Count - 1));
    }

    /// <summary>For developers: makes this offer the current one and opens it.</summary>
    public static void ShowPackWithId(string productId)
    {
        if (Instance.packs.Find(pack => pack.iapId == productId) is not { } pack)
            return;
        Begin(pack.id);
        PremiumShopController.ShowWelcomePackPopup();
    }

    /// <summary>Refreshes the offer if the shop is open. A closed shop is refreshed when it opens.</summary>
    public static void Refresh()
    {
        if (SpecialDealsController.instance is { Object.ActiveInTree: true } deals)
            deals.Refresh();
    }

    protected override void ReadRow(Cells row) => packs.Add(new WelcomePackCondData(
        row.Int(0),
        row.Int(1),
        row.Int(2),
        Array.ConvertAll(row.Text(3).Split([',', ';']), static car => int.Parse(car, CultureInfo.InvariantCulture)),
        row.Text(4),
        row.Int(5)));

    private static int Next(List<WelcomePackCondData> packs)
    {
        int at = Math.Clamp(actualPackId, 0, packs.Count - 1);
        WelcomePackCondData now = packs[at];
        bool goesOn = now.order < (at + 1 < packs.Count ? packs[at + 1].order : 0);
        int reached = packs.FindLast(static pack => pack.canShowPack())?.packId ?? 0;
        int first = packs.FindIndex(pack => pack.packId == reached);
        if (!welcomePackShowed)
        {
            welcomePackShowed = true;
            return 0;
        }
        if (maxPackShowed < reached)
        {
            maxPackShowed = reached;
            return first;
        }
        return now.packId switch
        {
            1 => goesOn ? at + 1 : first < 0 ? at : first,
            0 => AfterWelcome,
            _ when now.packId < reached => packs.FindLastIndex(pack => pack.packId == reached),
            _ => goesOn ? at + 1 : Again,
        };
    }

    private static TimeSpan TimeOf(int row) => TimeSpan.FromMinutes(row >= 0 && row < Instance.packs.Count ? Instance.packs[row].packActiveTime : 0);

    private static void Begin(int row)
    {
        actualPackId = row;
        packFinishTime = (Now + TimeOf(row)).Ticks;
        NextPackAction?.Invoke();
        Refresh();
    }
}
