using System.Collections.Generic;
using Engine;

/// <summary>A pack of the catalogue. <see cref="AddReward"/> gives its contents to the player.</summary>
public sealed class IAPData
{
    /// <summary>How many blueprints one <see cref="PerkType.RandomBlueprint"/> of a pack gives.</summary>
    public const int BlueprintsInPerk = 3;

    public int id;

    /// <summary>The text id of its title.</summary>
    public string name = "";

    /// <summary>The id of the text that shows the first number of <see cref="amount"/>.</summary>
    public string description = "";

    /// <summary>The product id, such as collector_pack_1.</summary>
    public string iapID = "";

    public IAPType type;
    public bool consumable;

    /// <summary>The numbers of the pack. Their meaning depends on the type.</summary>
    public List<float> amount = [];

    /// <summary>In US dollars.</summary>
    public float price;

    /// <summary>The ascend points in the pack. A double pack holds those of both halves.</summary>
    public int AscendPoints => type switch
    {
        IAPType.MixedAscend => Whole(0),
        IAPType.DoublePack => (Half(0)?.AscendPoints ?? 0) + (Half(1)?.AscendPoints ?? 0),
        _ => 0,
    };

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    /// <summary>Gives the player the boosts in a row of <see cref="FixedPerksContainer"/>, or nothing if there is no such row.</summary>
    public static void AddFixedPerk(int row)
    {
        FixedPerkData perk = FixedPerksContainer.Instance.GetFixedPerk(row);
        AddPerk((PerkType)perk.perkId, perk.amount, row);
    }

    /// <summary>Adds a boost. Blueprints aren't kept as a boost: they are added at once, and shown in a box.</summary>
    public static void AddPerk(PerkType type, int count, int look)
    {
        switch (type)
        {
            case PerkType.RandomBlueprint:
                BlueprintBox.Add(count * BlueprintsInPerk, tier: 0, look);
                break;
            case PerkType.Soft or PerkType.CriticalNitro or PerkType.CarChange:
                PerkManager.Instance.Add(type, count);
                break;
        }
    }

    /// <summary>An amount as a whole number, or 0 if the table has none.</summary>
    public int Whole(int index) => index < amount.Count ? (int)amount[index] : 0;

    public void AddReward()
    {
        switch (type)
        {
            case IAPType.CurrencyPremium:
                AddCurrencyPremium();
                break;
            case IAPType.MixedCar:
                AddMixedCar();
                break;
            case IAPType.CurrencyPremiumCollect:
                AddCurrencyPremiumCollect();
                break;
            case IAPType.MixedCollect:
                AddMixedCollect();
                break;
            case IAPType.MixedAscend:
                AddMixedAscend();
                break;
            case IAPType.DoublePack:
                AddDoublePack();
                break;
            case IAPType.MythicPackCollect or IAPType.MythicPackPremium:
                AddMythicCardPack(type);
                break;
        }
    }

    /// <summary>The two packs of a double pack. A pack that isn't in the catalogue is null.</summary>
    public (IAPData? Upper, IAPData? Lower) Halves() => (Half(0), Half(1));

    private static void AddCar(int car)
    {
        CarManager cars = CarManager.Instance;
        cars.AddBlueprints(car, cars.GetMissingBlueprints(car));
        cars.UnlockCar(car);
        cars.SetCurrentCar(car);
        if (World.One<PlayerCarController>() is { } player)
            player.SpawnCar(OpponentCarContainer.Instance.GetCarColor(car), car);
    }

    private void AddCurrencyPremium() => Wallet.PremiumAmount += Whole(0);

    private void AddMixedCar()
    {
        Wallet.PremiumAmount += Whole(0);
        // The car comes first: otherwise it would use up some of the pack's blueprints.
        AddCar(Whole(2));
        AddFixedPerk(Whole(1) - 1);
    }

    private void AddCurrencyPremiumCollect()
    {
        Wallet.PremiumAmount += Whole(0);
        Wallet.CollectAmount += Whole(1);
        AddFixedPerk(Whole(2) - 1);
    }

    private void AddMixedCollect() => AddCurrencyPremiumCollect();

    private void AddMixedAscend()
    {
        Wallet.AscendAmount += Whole(0);
        Wallet.PremiumAmount += Whole(1);
        AddFixedPerk(Whole(2) - 1);
    }

    private void AddDoublePack()
    {
        for (int i = 0; i < 2; i++)
            Half(i)?.AddReward();
    }

    private void AddMythicCardPack(IAPType kind)
    {
        CardManager.Instance.AddCard(CardType.Mythic, Whole(1));
        if (kind == IAPType.MythicPackCollect)
            Wallet.CollectAmount += Whole(0);
        else
            Wallet.PremiumAmount += Whole(0);
    }

    /// <summary>Each amount of a double pack is the row of another pack in the table of offers, counted from 1.</summary>
    private IAPData? Half(int index) =>
        StarterPackContainer.Instance.GetStarterPack(Whole(index) - 1) is { } offer && IAPContainer.Instance.GetIAP(offer.iapID) is { type: not IAPType.DoublePack } pack ? pack : null;
}
