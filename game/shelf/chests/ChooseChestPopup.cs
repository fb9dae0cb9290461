using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>Three covered prizes, from which the player chooses one. The game doesn't pay the prize yet.</summary>
public sealed class ChooseChestPopup : Component
{
    private const float StaySeconds = 1f;

    private static readonly string[] amounts = ["1: 3", "2: 2", "3: 2", "4: 1", "5: 1"];

    /// <summary>Pictures of all that may lie under a cover.</summary>
    public string[] availablePrizes = [];

    /// <summary>The weight of each prize in the draw for the cover that the player chooses.</summary>
    public int[] userPrizeChances = [];

    /// <summary>The weight of each prize in the draws for the other covers.</summary>
    public int[] otherPrizeChances = [];

    public float revealTime = 1f;

    private PopupFrame frame = null!;
    private Prize[] prizes = [];
    private Tween? fade;
    private bool canChoose;

    public static ChooseChestPopup Build(Transform parent)
    {
        PopupFrame frame = PopupFrame.Create(parent, "", 456f, 236f, nameof(ChooseChestPopup));
        frame.Title.Localize("duel_choose");
        var popup = frame.Object.Add<ChooseChestPopup>();
        popup.frame = frame;
        popup.prizes = [.. Enumerable.Range(0, 3).Select(popup.BuildPrize)];
        return popup;
    }

    /// <summary>Draws an index by its weight; 0 if all weights are 0.</summary>
    public static int SelectPrize(int[] chances)
    {
        int at = Rng.Range(0, chances.Sum());
        for (int i = 0; i < chances.Length; i++)
        {
            at -= chances[i];
            if (at < 0)
                return i;
        }
        return 0;
    }

    /// <summary>What a prize pays: nothing yet.</summary>
    public static int CalculatePrizeAmount() => 0;

    public void Show()
    {
        ResetState();
        frame.Open();
    }

    public void Hide() => frame.Close();

    /// <summary>Only the first choice counts.</summary>
    public void ChooseChest(int i)
    {
        if (!canChoose)
            return;
        DrawPrize(i);
        StartRoutine(RevealPrize(i));
    }

    public void DrawPrize(int chestNo)
    {
        canChoose = false;
        for (int i = 0; i < prizes.Length; i++)
        {
            int drawn = SelectPrize(i == chestNo ? userPrizeChances : otherPrizeChances);
            prizes[i].Picture.Picture = Icons.Get(availablePrizes[drawn]);
            AddPrizeAmount(i, drawn);
        }
        prizes[chestNo].Face.Surface = Surfaces.ReadyRow;
    }

    /// <summary>Writes the amount of the drawn prize under its cover.</summary>
    public void AddPrizeAmount(int rewardNo, int currentChance)
    {
        if (currentChance < amounts.Length)
            prizes[rewardNo].Amount.Text = amounts[currentChance];
    }

    private void ResetState()
    {
        StopAllRoutines();
        fade?.Stop();
        canChoose = true;
        foreach (Prize prize in prizes)
        {
            prize.Mask.Opacity = 1f;
            prize.Face.Surface = Surfaces.Row;
        }
    }

    private IEnumerator<Wait> RevealPrize(int chestNo)
    {
        yield return Uncover(i => i == chestNo);
        yield return Uncover(i => i != chestNo);
        yield return new WaitForSeconds(StaySeconds);
        Hide();
    }

    private Tween Uncover(Predicate<int> which) => fade = Tween.Run(this, revealTime, t =>
    {
        for (int i = 0; i < prizes.Length; i++)
        {
            if (which(i))
                prizes[i].Mask.Opacity = 1f - t;
        }
    });

    private Prize BuildPrize(int i)
    {
        Shape face = Pictures.Surface(frame.Frame.Transform, Surfaces.Row, "Prize").At(18f + (i * 144f), 52f, 132f, 160f);
        Image picture = Pictures.Icon(face.Transform, "card-0").Held(Align.Top, 0f, 16f, 88f, 88f);
        Label amount = Texts.Add(face.Transform, "", Look.Section, align: Align.Center, name: "Amount").LowerStrip(14f, 28f, 8f, 8f);
        Shape cover = Pictures.Surface(face.Transform, Surfaces.Button(ButtonKind.Diamonds), "Cover" + i).Filling();
        Pictures.Icon(cover.Transform, "box-gold").Held(Align.Center, 0f, 0f, 108f, 108f);
        cover.Object.Add<Button>().Clicked += () => ChooseChest(i);
        return new Prize(face, picture, amount, cover.Object.Add<UiGroup>());
    }

    private sealed record Prize(Shape Face, Image Picture, Label Amount, UiGroup Mask);
}
