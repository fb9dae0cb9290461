/*
 * Listens to the wallet's PremiumAction while enabled, compares each new balance with the last one
 * seen, and shows a rise in its label.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Shows for a second how many diamonds have come in.</summary>
public sealed class DiamondCheer : Component
{
    private Label label = null!;
    private BigNumber before;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    public static DiamondCheer Build(Transform parent) =>
        Texts.OnRoad(parent, "", Look.Section, Palette.MintText).Held(Align.Top, 0f, 208f, 240f, 30f).Object.Add<DiamondCheer>();

    protected override void OnCreated() => label = Object.Need<Label>();

    protected override void OnEnabled()
    {
        // Read again at every enabling, so diamonds gained while disabled aren't announced.
        before = Wallet.PremiumAmount;
        Wallet.PremiumAction += Cheer;
    }

    protected override void OnDisabled() => Wallet.PremiumAction -= Cheer;

    private void Cheer()
    {
        BigNumber won = Wallet.PremiumAmount - before;
        // Spending moves this mark too: after 100, 70 and 80 the label shows +10.
        before = Wallet.PremiumAmount;
        if (won <= 0)
            return;
        // An earlier routine still running would blank the new text too soon.
        StopAllRoutines();
        StartRoutine(Show("+" + won.GetAmount()));
    }

    private IEnumerator<Wait> Show(string text)
    {
        label.Text = text;
        yield return new WaitForSeconds(1f);
        label.Text = "";
    }
}
