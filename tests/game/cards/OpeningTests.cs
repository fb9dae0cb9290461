/*
 * Opens boxes in a running race and taps on them until they end, and checks what is left behind.
 * Boxes that come while another is open wait for their turn, and CardBoxController.cardPackExist
 * tells whether one is there. Tap is built into the conditions that are asked while game time
 * runs, so the tapping and the waiting happen together. ForceDestroyBox and the Skip button end a
 * box early, which leads to the note named SkippedCards.
 */
using System;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The opening of a box. It must end whatever happens, so that the next box can open.</summary>
public class OpeningTests : RaceTest
{
    public OpeningTests() => OpenRace();

    private static bool CanSkip => Button.Find("Skip")!.ActiveAndEnabled;

    [Fact]
    public void BoxesThatComeAtOnceOpenOneAfterTheOther()
    {
        // Three different ways to get a box are used without a pause between them, so the later
        // boxes have to wait.
        Race.AddCardsFromDaily(BoxType.Steel, 3);
        Race.AddCardId(BoxType.Golden, CardType.Epic, 4, 1);
        Race.boxController.InstantiateBlueprintBox(2, [1, 1, -1]);

        // The test taps in every frame, so many taps come too early.
        Assert.True(Headless.Run(60, static () => Tap() && !CardBoxController.cardPackExist));

        // A closed box must leave no entry for the back button, no full-screen window and no hold
        // on effects.
        Assert.True(GUIController.instance.IsBackQueueEmpty());
        Assert.Equal(0, WindowCounts.FullScreen);
        Assert.Equal(0, GUIController.instance.EffectHolds);
    }

    [Fact]
    public void SkippingEndsOneBoxAndNotTheNext()
    {
        (int first, int second) = (BoxesContainer.Instance.GetBox(BoxType.Diamond).cardCount, BoxesContainer.Instance.GetBox(BoxType.Iron).cardCount);
        Race.RotateCarsds(BoxType.Diamond, true, 1);
        Race.RotateCarsds(BoxType.Iron, true, 1);
        // Skipping isn't possible from the start; some taps have to come first.
        Assert.False(CanSkip);
        RunUntil(static () => Tap() && CanSkip, 5);

        Button.Find("Skip")!.Click();
        Headless.Run(1);
        // The title counts only the cards of the Diamond box, while the Iron box has already taken
        // its place.
        Assert.Equal($"{first} cards", World.All<Label>().Find(static label => label.Transform.Parent!.Object.Name == "SkippedCards" && label.Object.Name == "Title")!.Text);
        Assert.True(CardBoxController.cardPackExist);
        // The back button ends the second box as skipping ended the first. The cards of both must
        // be in the album, although neither box was watched to its end.
        GUIController.instance.BackAction();
        Headless.Run(0.1);

        Assert.False(CardBoxController.cardPackExist);
        Assert.Equal(first + second, CardManager.Instance.GetAllCardsCount());
    }

    [Fact]
    public void ASkippedBoxShowsItsBestForThreeSecondsUnlessSomethingElseIsToBeSeen()
    {
        SceneObject note = World.All<Toast>(includeInactive: true).Find(static toast => toast.Object.Name == "SkippedCards")!.Object;
        Label line = World.All<Label>(includeInactive: true).Find(label => label.Transform.Parent == note.Transform && label.Object.Name == "Line")!;
        CardInformations[] parts = [.. Enumerable.Range(0, 9).Select(static part => new CardInformations(CardType.Normal, part))];
        // These are 21 cards, with each of the nine Normal parts twice. The line must begin with
        // the best: the mythic card, the crew card and five parts. The rest is "+4" and not "+14",
        // since copies don't count one by one.
        Race.boxController.InstantiateBox(BoxType.Iron, [.. parts, .. parts, new CardInformations(CardType.Rare, 0), new CardInformations(CardType.Epic, 20), new CardInformations(CardType.Mythic, 1)]);
        Race.boxController.ForceDestroyBox();
        Headless.Run(3);
        Assert.Matches("<icon=mythic-second> <icon=crew-20> (<icon=part-[a-z-]+> ?){5}</size> \\+4<", line.Text);
        Assert.True(IsShown());
        // The note is there after 3 seconds and gone after 3.6.
        Headless.Run(0.6);
        Assert.False(IsShown());

        // A note leaves early if another note waits.
        Race.boxController.InstantiateBlueprintBox(2, [1, 1, 2, 3, 4, -1]);
        // The list holds five different entries, as the repeated 1 counts once. Three are named,
        // and "+2" stands for the others.
        Race.boxController.ForceDestroyBox();
        Headless.Run(0.5);
        Assert.Matches("(\\w+ ?\\w*, ){2}\\w+ ?\\w* \\+2<", line.Text);
        // The boxes end with part 1 first and part 0 last, so part 0 is the note to wait for. With
        // three full seconds for each note before it, it couldn't be seen after 4 seconds.
        for (int box = 1; box >= 0; box--)
        {
            Race.boxController.InstantiateBox(BoxType.Iron, [parts[box], parts[box]]);
            Race.boxController.ForceDestroyBox();
        }
        Headless.Run(4);
        Assert.Contains(CardLook.NameOf(CardType.Normal, 0), line.Text, StringComparison.Ordinal);
        // A window that opens must drive the note away as well.
        GUIController.instance.ShowOptions();
        Headless.Run(1.8);
        Assert.False(IsShown());

        // A note also leaves early if the player opens the next box.
        Race.boxController.InstantiateBox(BoxType.Iron, parts);
        // The second box waits behind the first. Ending the first shows a note, and the taps on
        // the second must remove it.
        Race.boxController.InstantiateBox(BoxType.Iron, parts);
        Race.boxController.ForceDestroyBox();
        RunUntil(static () => Tap() && CanSkip, 5);
        Headless.Run(1.2);
        Assert.False(IsShown());

        // The object may stay active while it is invisible, so the opacity decides.
        bool IsShown() => note.Need<UiGroup>().Opacity > 0f;
    }

    [Fact]
    public void ABoxThatWasPromisedBearsItsNameUntilItOpens()
    {
        Race.RotateCarsds(BoxType.Steel, true, 1);
        Label name = World.All<Label>(includeInactive: true).Find(static label => label.Object.Name == "BoxName")!;
        Assert.Equal("Steel box", name.Text);
        RunUntil(static () => Tap() && CanSkip, 5);
        // The name goes as soon as the opening is under way, and the boxes that follow by other
        // ways must not bring it back.
        Assert.Equal("", name.Text);
        Race.boxController.ForceDestroyBox();
        Race.boxController.InstantiateBlueprintBox(2, [1]);
        Assert.Equal("", name.Text);
        Race.boxController.ForceDestroyBox();
        Race.AddCardsFromDaily(BoxType.Steel, 2);
        Assert.Equal("", name.Text);
    }

    /// <summary>The player can have more blueprints than unlocking the car takes. The rest is for the car's stars and isn't shown.</summary>
    [Fact]
    public void TheCountOnABlueprintEndsAtWhatItsStepTakes()
    {
        const int OldOak = 2;
        string all = $"{CarContainer.Instance.GetBlueprint(OldOak)} / {CarContainer.Instance.GetBlueprint(OldOak)}";
        // The player gets 23 blueprints before the box opens. The label must end at the full count
        // on both sides, such as "10 / 10" if the car took 10, and never show the larger number
        // that the player owns.
        CarManager.Instance.AddBlueprints(OldOak, 23);
        Race.boxController.InstantiateBlueprintBox(0, [OldOak]);
        RunUntil(() => Tap() && World.All<Label>(includeInactive: false).Exists(label => label.Text == all), 10);
    }

    [Fact]
    public void BlueprintsFromTheBoxOfAQuestAreNotShownAgainInTheRace()
    {
        new ChallengeReward(ChallengeRewardType.randomBlueprint, 3f).ClaimReward(isStreakReward: false);
        Assert.True(CardBoxController.cardPackExist);
        RunUntil(static () => Tap() && !CardBoxController.cardPackExist, 30);

        // Run gives true as soon as the condition holds, and false if the time ends first. So for
        // three seconds no blueprint may fly in the race.
        Assert.False(Headless.Run(3, static () => World.Need<BlueprintAnimationContainer>().Transform.ChildCount > 0));
    }

    [Fact]
    public void AfterAnErrorInACardTheOpeningStillEnds()
    {
        // There are only five Legendary cards, so number 99 makes the opening fail. The Iron box
        // behind it shows that the queue goes on.
        Race.boxController.InstantiateBox(BoxType.Iron, [new CardInformations(CardType.Legendary, 99)]);
        Race.AddCardsFromDaily(BoxType.Iron, 1);

        Assert.True(Headless.Run(30, static () => Tap() && !CardBoxController.cardPackExist));
        Assert.True(GUIController.instance.IsBackQueueEmpty());
        // This makes sure that the error really happened; otherwise the test would pass without
        // trying anything.
        Assert.Contains("CardBoxController", Log.TakeError());
    }

    [Fact]
    public void AnotherSceneCanBeLoadedWhileABoxOpens()
    {
        Race.RotateCarsds(BoxType.Iron, true, 1);
        // Half a second is enough for the opening to have begun, so the scene is changed in the
        // middle of it.
        Headless.Run(0.5);
        Scenes.Load(SceneNames.Track);
        Headless.Run(2);

        Assert.Equal("", Log.LastError);
    }

    /// <summary>
    /// The result is true each time, so that a tap can stand before &amp;&amp; in a condition:
    /// every time the condition is asked, the box is tapped first and the state is read afterwards.
    /// </summary>
    private static bool Tap()
    {
        Race.boxController.MakeActionOnBox();
        return true;
    }
}
