using System;
using Engine;
using Quorvi.Localization;

/// <summary>Pays the reward of an ascend. An uncollected reward is offered again after a restart.</summary>
public sealed class AscendRewardPopup : Popup
{
    /// <summary>The value of <see cref="AscendManager.waitingReward"/> once the reward was collected.</summary>
    private const float Collected = -10f;

    private const int Points = 16;

    /// <summary>The room above and below the popup, in the units of Look.Px.</summary>
    private const float Margin = 58f;

    /// <summary>Seconds before the popup opens. For the last one of them, the player sees the whole new road.</summary>
    private const float FirstLook = 1.5f;

    public Label RacesText = null!;
    public Label rewardValue = null!;
    public Label nextText = null!;
    public MenuAnimPrefabAscendScript carAnim = null!;

    public float reward;
    public int stageNumber;

    private AscendScenery road = null!;
    private Confetti confetti = null!;
    private SoundSource sound = null!;

    /// <summary>The back key doesn't close the popup: the player has to press its button.</summary>
    protected override WindowHolds Holds => WindowHolds.Blur | WindowHolds.Padlocks;

    internal static AscendRewardPopup Build(IngameParts parts)
    {
        var popup = Make<AscendRewardPopup>(parts.Popups, "skills_resetgame_title", 500f, 740f);
        Transform inside = popup.frame.Frame.Transform;
        // The popup fills the window's height. In a taller window, its picture is taller.
        popup.frame.Margin = Margin;
        popup.carAnim = parts.AscendShowcase;
        popup.road = AscendScenery.Create(inside, popup.carAnim, above: 300f);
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
        rewardValue.Text = "<icon=ascend> +" + AscendManager.ShownReward(reward).GetAmount();
        int faces = Faces();
        nextText.Text = faces > 0 ? LocalizationManager.GetText("ascend_next", NumberText.Of(faces)) : "";
        // The new race is still fading in. Let the player see it first.
        GUIController.instance.CallLater(Appear, FirstLook);
    }

    /// <summary>Pays the reward and marks it as collected in the same frame. The animation follows.</summary>
    public void GetReward()
    {
        if (!Leave())
            return;
        // Pay the saved amount, not the shown one: the save may have been replaced since the popup read it.
        if (AscendManager.waitingReward.Value > 0f)
            PlayerAmountController.Instance.AscendAmount += AscendManager.waitingReward.Value;
        AscendManager.waitingReward.Value = Collected;
        ProgressBarController.instance.PlayAscendAnimation(Points);
        // This run may have started by joining a cup. Then don't show the shop's offer now.
        if (!TournamentManager.TakeNewRun())
            StarterPackManager.TryShowAscendStarterPack();
    }

    /// <summary>Closing the popup always collects the reward.</summary>
    public override void Close() => GetReward();

    private void Appear()
    {
        if (!Open())
            return;
        road.Show();
        confetti.Burst();
        sound.Play();
    }

    /// <summary>How many crew members the player can hire with the points.</summary>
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
