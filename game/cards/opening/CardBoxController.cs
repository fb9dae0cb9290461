using System.Collections.Generic;
using Engine;

/// <summary>Shows the opening of boxes, one after the other. The player already has everything that comes out.</summary>
public sealed partial class CardBoxController : Component, IClose
{
    private const float FlySeconds = 0.8f;
    private const float OpenSeconds = 0.3f;
    private const float RiseSeconds = 0.3f;
    private const float TurnSeconds = 0.35f;
    private const float LeaveSeconds = 0.16f;
    private const float FadeSeconds = 0.2f;

    /// <summary>After its box, the cards tutorial waits this many seconds before it goes on. By then the box has faded out.</summary>
    private const float TutorialDelay = 1.2f;

    /// <summary>Seconds that a card waits face down after it has risen, by rarity. Rarer cards wait longer.</summary>
    private static readonly float[] suspense = [0f, 0.12f, 0.35f, 0.7f, 1.1f];

    private readonly Queue<BoxShow> waiting = new();

    private WindowScope? scope;
    private BoxShow? current;
    private Routine? playing;
    private bool tapped;

    /// <summary>A box is being opened right now.</summary>
    public static bool cardPackExist => World.One<CardBoxController>() is { current: not null };

    /// <summary>The list of what was in a skipped box is visible.</summary>
    public static bool IsListing => World.One<CardBoxController>() is { news.IsShowing: true };

    private static bool IsTutorial => TutorialController.IsIn(TutorialType.Cards);

    /// <summary>Shows cards that were added to the album already.</summary>
    public void InstantiateBox(BoxType type, IReadOnlyList<CardInformations> cards, bool isPromised = false) => Show(BoxShow.Of(type, cards, isPromised));

    /// <summary>Shows blueprints that were added already. A car's id below 0 means the garage.</summary>
    public void InstantiateBlueprintBox(int boxId, IReadOnlyList<int> carIds) => Show(BoxShow.Of(boxId, carIds));

    /// <summary>Opens the box, or turns to the next card.</summary>
    public void MakeActionOnBox() => tapped = true;

    /// <summary>Ends the opening of the current box at once.</summary>
    public void ForceDestroyBox()
    {
        if (current is not { } show)
            return;
        playing?.Stop();
        TellRest(show);
        End(show);
    }

    public void Close() => ForceDestroyBox();

    private void Show(BoxShow show)
    {
        if (show.Finds.Count == 0)
            return;
        waiting.Enqueue(show);
        if (current == null)
            Next();
    }

    private void Next()
    {
        if (!waiting.TryDequeue(out current))
        {
            scope?.Close();
            FadeStage(isOn: false);
            return;
        }
        scope ??= new WindowScope(this, WindowHolds.Screen | WindowHolds.Camera);
        scope.Open();
        World.One<PrizeFlight>()?.Hide();
        FadeStage(isOn: true);
        playing = StartRoutine(Play(current));
    }

    private void End(BoxShow show)
    {
        if (current != show)
            return;
        current = null;
        waitSound.Stop();
        boxMotion?.Stop();
        cardMotion?.Stop();
        if (IsTutorial)
            CallLater(static () => TutorialController.ChangeStep(TutorialController.currentTutorial), TutorialDelay);
        Next();
    }

    /// <summary>Plays a show. Even after an exception, the next box or the race follows.</summary>
    private IEnumerator<Wait> Play(BoxShow show)
    {
        try
        {
            SetBox(show);
            Sounds.Play("box_fly");
            FlyIn();
            yield return new WaitForSeconds(FlySeconds);

            waitSound.Play();
            hint.Text = Say("cards_open_hint");
            for (StartWaiting(); !tapped;)
                yield return null;

            waitSound.Stop();
            Sounds.Play("box_open");
            OpenBox(show);
            yield return new WaitForSeconds(OpenSeconds);

            int shown = 0;
            foreach (BoxShow.Find find in show.Finds)
            {
                int rarity = int.Clamp((int)find.Piece.type, 0, suspense.Length - 1);
                shown += find.Count;
                SetCard(show, find, shown);
                Rise(rarity);
                yield return new WaitForSeconds(RiseSeconds + suspense[rarity]);

                Sounds.Play(revealSounds[rarity]);
                if (rarity == (int)CardType.Mythic)
                    Sounds.Play("card_mythic");
                TurnCard();
                yield return new WaitForSeconds(TurnSeconds * 0.6f);
                ShowWords(show, find, rarity);
                yield return new WaitForSeconds(TurnSeconds * 0.4f);

                for (StartWaiting(); !tapped;)
                    yield return null;
                LeaveCard();
                yield return new WaitForSeconds(LeaveSeconds);
            }
        }
        finally
        {
            if (Life.Alive(this))
                End(show);
        }
    }

    /// <summary>Taps that came too early don't count.</summary>
    private void StartWaiting() => tapped = false;
}
