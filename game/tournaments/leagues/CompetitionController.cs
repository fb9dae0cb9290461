using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>The list of all leagues. It opens at the player's own league.</summary>
public sealed class CompetitionController : Pane
{
    /// <summary>For this many seconds the player sees their old league, before the list moves to the new one.</summary>
    private const float BeforeMove = 0.5f;
    private const double MoveSeconds = 0.7;

    public readonly List<LeagueController> leagueList = [];

    private SideButton entrance = null!;
    private ScrollView list = null!;
    private LeagueTrack track = null!;
    private Confetti confetti = null!;
    private SoundSource fanfare = null!;

    /// <param name="parent">The layer of the screens.</param>
    /// <param name="entrance">The button beside the race that opens this list. Its badge shows how many prizes wait.</param>
    public static CompetitionController Build(Transform parent, SideButton entrance)
    {
        var pane = Make<CompetitionController>(parent, "league_title");
        pane.entrance = entrance;
        pane.AddDiamonds();
        pane.list = pane.AddList();
        pane.confetti = Confetti.Create(pane.window).Held(Align.Center, 0f, 0f, 400f, 400f);
        pane.fanfare = Sounds.Add(pane.Object, "league_done", GameMixer.Instance.Interface);
        return pane;
    }

    /// <summary>Creates the rows of the leagues.</summary>
    public void Init()
    {
        if (leagueList.Count > 0)
            return;
        for (int i = 0; i < League.Count; i++)
            leagueList.Add(LeagueController.Build(list.Content!, i));
        track = LeagueTrack.Build(leagueList[0].TrackPlace);
        CountPrizes();
    }

    public void CountPrizes() => entrance.Badge.Count = leagueList.Count(static league => league.HasPrize);

    public void Show()
    {
        if (!Open())
            return;
        track.Rewind();
        RefreshList();
        CallLater(() => ScrollTo(OwnLeague), 0f);
    }

    /// <summary>Called when a stage begins. The list may be open meanwhile.</summary>
    public void FollowStage()
    {
        CountPrizes();
        if (isActive)
            RefreshList();
    }

    public void RefreshList()
    {
        leagueList.ForEach(static league => league.Refresh());
        ShowTrack();
    }

    /// <summary>Celebrates a passed league, and moves the list to the next one.</summary>
    /// <param name="finishedLeague">The number of the passed league, from 1. It is also the index of the next league, from 0.</param>
    public void NewLeagueAnimation(int finishedLeague)
    {
        if (finishedLeague >= leagueList.Count - 1)
            return;
        CallLater(() => ScrollTo(finishedLeague - 1), 0f);
        StartRoutine(NewLeagueCoro(finishedLeague));
    }

    private static int OwnLeague => int.Min(League.Of(LeagueController.CurrentStage).Index, League.Count - 1);

    private IEnumerator<Wait> NewLeagueCoro(int finishedLeague)
    {
        yield return new WaitForSeconds(BeforeMove);
        float from = list.VerticalPosition;
        float to = PositionOf(finishedLeague);
        Tween.Run(this, MoveSeconds, t => list.VerticalPosition = from + ((to - from) * t), Ease.InOutSine);
        yield return Wait.Unscaled(MoveSeconds);
        fanfare.Play();
        Motion.Swell(leagueList[finishedLeague], 0.06f, 0.5f);
        Motion.Swell(leagueList[finishedLeague - 1], 0.04f, 0.5f);
        confetti.Burst();
    }

    private void ShowTrack()
    {
        track.Transform.SetParent(leagueList[OwnLeague].TrackPlace);
        track.At(0f, 0f, track.Rect.Size.X / Look.Unit, LeagueTrack.Height);
        track.Show(LeagueController.CurrentStage);
    }

    private void ScrollTo(int league) => list.VerticalPosition = PositionOf(league);

    /// <summary>The scroll position that brings a league as near to the middle as possible.</summary>
    private float PositionOf(int league)
    {
        float hidden = list.Content!.Height - list.Rect.Height;
        RectTransform row = leagueList[league].Rect;
        float middle = -row.AnchoredPosition.Y + (row.Height / 2f);
        return hidden <= 0f ? 1f : 1f - float.Clamp((middle - (list.Rect.Height / 2f)) / hidden, 0f, 1f);
    }
}
