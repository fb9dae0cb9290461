/*
 * Checks which sounds one press makes on the race, the menu and other screens. Open brings up the
 * screen and gives the player what the button needs, and only then does the test begin to listen.
 * The names of the sounds are sorted and joined into one text, so their order doesn't matter but a
 * doubled click does. A new row must therefore list its sounds alphabetically.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>What a press sounds like: one click and what follows from it, or only the sound of the refusal.</summary>
public class ButtonSoundTests : RaceTest
{
    /// <summary>
    /// Filled by the handler that the test adds, with the clips' file names without folder and
    /// extension.
    /// </summary>
    private readonly List<string> heard = [];

    private static GUIController Gui => GUIController.instance;

    /// <summary>
    /// The same tab sounds different on two screens: with the menu already open, "slide" is heard
    /// as well. A refused press has its own sound and no click.
    /// </summary>
    [Theory]
    [InlineData("race", "TabShop", "tab")]
    [InlineData("menu", "TabShop", "slide tab")]
    [InlineData("shop", "Segment 1", "button")]
    [InlineData("shop", "Segment 2", "button")]
    [InlineData("shop", "NextPass", "button")]
    [InlineData("garage", "Plus", "button")]
    [InlineData("garage", "Counter", "button")]
    [InlineData("options", "Notices", "button")]
    [InlineData("album", "TabNormal", "button")]
    [InlineData("album", "TabRare", "button")]
    [InlineData("sets", "Set3", "button")]
    [InlineData("sets", "AddAll", "refused")]
    [InlineData("sets with cards", "AddAll", "button")]
    [InlineData("leagues", "CollectLeague0", "button claim")]
    [InlineData("spare cards", "ExchangeSell", "button claim popup_close")]
    [InlineData("yesterday's quests", "ClaimYesterday", "button claim popup_close")]
    public void APressClicksOnce(string screen, string name, string sounds)
    {
        // Set before the race opens, so that its screens are built with an active subscription.
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubscriptionActive = true, SubConfigType = 1 };
        OpenRace();
        // A car this weak should not beat an opponent during the test, so that no sounds of the
        // race mix in.
        SetStrength(1e-9);
        Open(screen);
        // The sounds of the opening screen pass before the handler is added.
        Headless.Run(1.5);
        SoundSource.Begun += (_, clip, _) => heard.Add(Path.GetFileNameWithoutExtension(clip.Name));
        // Tapped by its position instead of its name. The middle is in world units and is turned
        // into pixels.
        if (name == "Notices")
            Finger.Tap(new Vector2(Gui.optionsPane.notifications.Rect.Middle.X, Gui.optionsPane.notifications.Rect.Middle.Y) * Screen.PixelsPerUnit);
        else
            Finger.TapOn(name);
        Headless.Run(0.5);
        Assert.Equal(sounds, string.Join(" ", heard.Order()));
    }

    /// <summary>
    /// "race" has no case, because the race is already open. An unknown name would likewise change
    /// nothing, so a new screen needs a case.
    /// </summary>
    private static void Open(string screen)
    {
        switch (screen)
        {
            case "menu":
                Gui.BasicUpgradesButton();
                break;
            case "shop":
                Gui.PremiumShopButton();
                break;
            case "garage":
                Gui.ShowGarage();
                break;
            case "options":
                Gui.ShowOptions();
                break;
            case "album":
                CardAlbumController.instance.Show();
                break;
            case "sets":
                CardSetsController.instance.Show();
                break;
            case "sets with cards":
                // Three of each card of the second set, so that AddAll has something to add. The
                // same screen without cards is the refused row.
                AddCards(CardSetsData.GetSets()[1]);
                goto case "sets";
            case "leagues":
                // The best stage is the first of league 1, which puts the reward of league 0
                // within reach.
                AscendManager.bestStage.Value = League.FirstStageOf(1);
                Gui.ShowCompetition();
                break;
            case "spare cards":
                AddCards(CardSetsData.GetSets()[1]);
                // The exchange opens for a card just given, and Add is called once, so that
                // ExchangeSell has something to sell.
                Card spare = CardSetsData.GetSets()[1].cardsInSet[0].card;
                CardAlbumController.instance.exchangeController.Show(spare.cardType, spare.cardNumber);
                CardAlbumController.instance.exchangeController.Add();
                break;
            case "yesterday's quests":
                // The popup needs a reward to hand out, so one is stored before it is shown.
                YesterdaysQuests.Add([ChallengeReward.Spare]);
                World.Need<YesterdaysQuestsPopup>().Show();
                break;
        }
    }

    /// <summary>Gives enough cards for the set's first level.</summary>
    private static void AddCards(CardsSet set) => CardManager.Instance.AddCards(
        set.cardsInSet.SelectMany(static place => Enumerable.Repeat(new CardInformations(place.card.cardType, place.card.cardNumber), 3)));
}
