using System;
using Engine;
using Quorvi.Localization;

/// <summary>Pays for the run that is over. It waits until it is answered, also after a restart of the game.</summary>
public sealed class AscendRewardPopup : Popup
{
    /// <summary>What stands in the save once a reward was collected.</summary>
    private const float Collected = -10f;

    private const int Points = 16;

    /// <summary>As drawn, above and below the popup.</summary>
    private const float Margin = 58f;

    /// <summary>Seconds before it comes up.</summary>
    private const float FirstLook = 1.8f;

    public Label RacesText = null!;
    public Label rewardValue = null!;
    public Label nextText = null!;
    public MenuAnimPrefabAscendScript carAnim = null!;

    public float reward;
    public int stageNumber;

    private RenderPicture road = null!;
    private Confetti confetti = null!;
    private SoundSource sound = null!;

    /// <summary>The back key does nothing here: the reward is always taken.</summary>
    protected override WindowHolds Holds => WindowHolds.Blur | WindowHolds.Padlocks;

    internal static AscendRewardPopup Build(IngameParts parts)
    {
        var popup = Make<AscendRewardPopup>(parts.Popups, "skills_resetgame_title", 500f, 630f);
        Transform inside = popup.frame.Frame.Transform;
        // Taller windows get more sky.
        popup.frame.Frame.Filling(20f, Margin, 20f, Margin);
        popup.carAnim = parts.AscendShowcase;
        popup.road = AscendScenery.Create(inside, above: 300f);
        popup.rewardValue = Texts.OnRoad(inside, "", Look.Reward * 1.2f).LowerStrip(276f, 84f, 20f, 20f);
        popup.RacesText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center).LowerStrip(248f, 24f, 20f, 20f);
        Texts.Add(inside, "", Look.Name, align: Align.Center).LowerStrip(190f, 48f, 30f, 30f).Wrapped().Localize("skills_resetgame_description");
        popup.nextText = Texts.Add(inside, "", Look.Body, Palette.MintText, Align.Center).LowerStrip(136f, 44f, 30f, 30f).Wrapped();
        ActionButton collect = ActionButton.Create(inside, "AscendCollect", "", ButtonKind.Main, Look.PanelTitle).LowerStrip(28f, 66f, 60f, 60f);
        collect.Label.Localize("ascend_collect");
        collect.Clicked += popup.GetReward;
        popup.confetti = Confetti.Create(inside).Held(Align.Center, 0f, 60f, 460f, 460f);
        popup.sound = Sounds.Add(popup.Object, "ascend", GameMixer.Instance.Interface);
        return popup;
    }

    public void Show()
    {
        reward = MathF.Max(AscendManager.waitingReward.Value, 0f);
        stageNumber = AscendManager.rewardedStages.Value;
        RacesText.Text = LocalizationManager.GetText("ascend_stages", NumberText.Of(stageNumber));
        rewardValue.Text = "<icon=ascend> +" + new BigNumber(reward).GetAmount();
        int faces = Faces();
        nextText.Text = faces > 0 ? LocalizationManager.GetText("ascend_next", NumberText.Of(faces)) : "";
        // The new race is still on its way out of the dark: first a look at it.
        GUIController.instance.CallLater(Appear, FirstLook);
    }

    /// <summary>Pays and marks it as paid in one go; the show comes after.</summary>
    public void GetReward()
    {
        if (!Leave())
            return;
        // What waits now: another save may have taken the place of the one that was shown.
        if (AscendManager.waitingReward.Value > 0f)
            PlayerAmountController.Instance.AscendAmount += AscendManager.waitingReward.Value;
        AscendManager.waitingReward.Value = Collected;
        carAnim.Close();
        ProgressBarController.instance.PlayAscendAnimation(Points);
        // Nobody sells points for a cup in the breath in which it begins.
        if (!TournamentManager.TakeNewRun())
            StarterPackManager.TryShowAscendStarterPack();
    }

    /// <summary>There is no way out without the reward.</summary>
    public override void Close() => GetReward();

    private void Appear()
    {
        if (!Open())
            return;
        AscendScenery.Show(carAnim, road);
        confetti.Burst();
        sound.Play();
    }

    /// <summary>How many people the points will hire.</summary>
    private int Faces()
    {
        BigNumber points = PlayerAmountController.Instance.AscendAmount + reward;
        int hired = AscendManager.GetOwnedAscendsCount();
        int faces = 0;
        while (faces < AscendManager.GetNotOwnedAscendUpgradesIds().Count && points >= AscendParametersDataContainer.Instance.GetNewAscendCost(hired + faces))
        {
            points -= AscendParametersDataContainer.Instance.GetNewAscendCost(hired + faces);
            faces++;
        }
        return faces;
    }
}
