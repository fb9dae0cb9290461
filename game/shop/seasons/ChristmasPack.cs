using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>A seasonal pack, free or for sale. The player can get each pack once.</summary>
public sealed class ChristmasPack
{
    private const int Skills = 5;
    private const int MythicBonuses = 3;

    public int id;
    public int hardAmount;
    public int collectAmount;

    /// <summary>If above 0, the pack brings one new crew member.</summary>
    public int randomCrewMemberAmount;

    public int bpPackTier;
    public int bpPackAmount;

    /// <summary>Packs of blueprints, instead of <see cref="bpPackAmount"/>, for players who own all of the pack's cars.</summary>
    public int carOwnedPackAmount;

    public int randomLegendaryCardAmount;
    public int eachLegendaryCardAmount;
    public int randomMythicCardAmount;
    public int eachMythicCardAmount;

    /// <summary>The pack gives the blueprints for the first of these cars that the player doesn't own.</summary>
    public List<int> carIds = [];

    public string iapId = "";
    public string packTitleId = "";

    /// <summary>In US dollars; 0 for the gift.</summary>
    public float price;

    public ChristmasPack(Cells row)
    {
        id = row.Int(0);
        hardAmount = row.Int(1);
        collectAmount = row.Int(2);
        randomCrewMemberAmount = row.Int(3);
        bpPackTier = row.Int(4);
        bpPackAmount = row.Int(5);
        carOwnedPackAmount = row.Int(6);
        randomLegendaryCardAmount = row.Int(7);
        eachLegendaryCardAmount = row.Int(8);
        randomMythicCardAmount = row.Int(9);
        eachMythicCardAmount = row.Int(10);
        carIds = [.. Array.FindAll(row.Ints(11), static car => car > 0)];
        iapId = row.Text(12);
        packTitleId = row.Text(13);
        price = row.Float(14);
    }

    /// <summary>How many packs of blueprints the player would get now.</summary>
    public int BlueprintPacks => carIds.Count > 0 && GetCarToCollect() < 0 ? carOwnedPackAmount : bpPackAmount;

    /// <summary>The first of the pack's cars that the player doesn't own, or -1.</summary>
    public int GetCarToCollect()
    {
        foreach (int car in carIds)
        {
            if (!CarManager.Instance.IsCarUnlock(car))
                return car;
        }
        return -1;
    }

    public bool UseCarPopup() => GetCarToCollect() >= 0;

    /// <summary>Gives the player everything in the pack at once; the boxes open afterwards.</summary>
    public void BuyPack()
    {
        ChristmasPackData.SetPackReceived(id);
        int packs = BlueprintPacks;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        if (hardAmount > 0)
            wallet.PremiumAmount += hardAmount;
        if (collectAmount > 0)
            wallet.CollectAmount += collectAmount;
        if (randomCrewMemberAmount > 0)
            AscendTeamMemberItemsController.AddFreeAscendMember();
        AddCards();
        if (GetCarToCollect() is >= 0 and int car)
            CarManager.Instance.AddBlueprints(car, CarContainer.Instance.GetBlueprint(car));
        int blueprints = packs * BlueprintPacksContainer.Instance.GetPack(bpPackTier).blueprintCount;
        BlueprintBox.Add(blueprints, bpPackTier, bpPackTier);
    }

    /// <summary>Adds the pack's cards and shows them all in one box, the random ones first.</summary>
    private void AddCards()
    {
        List<CardType> drawn = [.. Enumerable.Repeat(CardType.Legendary, randomLegendaryCardAmount), .. Enumerable.Repeat(CardType.Mythic, randomMythicCardAmount)];
        List<CardInformations> ofEach = [.. OfEach(CardType.Legendary, Skills, eachLegendaryCardAmount), .. OfEach(CardType.Mythic, MythicBonuses, eachMythicCardAmount)];
        if (drawn.Count + ofEach.Count == 0)
            return;
        CardManager.Instance.AddCards(ofEach);
        List<CardInformations> cards = [.. BoxManager.Instance.AddCardsToAlbumsCoroutine(drawn), .. ofEach];
        PurchaseShow.Add(() => GameController.Instance.boxController.InstantiateBox(BoxType.Diamond, cards));

        static IEnumerable<CardInformations> OfEach(CardType type, int kinds, int copies) =>
            Enumerable.Range(0, kinds).SelectMany(id => Enumerable.Repeat(new CardInformations(type, id), copies));
    }
}
