/*
 * Fills one reused popup with the picture, name and text of a reward. Build creates it once with
 * empty labels, and ShowPopup fills them before it opens the window, so the previous reward isn't
 * seen. Refresh turns the reward's type and number into text ids and ownership, and Show writes
 * them to the labels.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Explains the crew member or skill whose cards an offer holds.</summary>
public sealed class PackInfoPopup : Popup
{
    private Image icon = null!;
    private Label nameText = null!;
    private Label description = null!;
    private Label nameUnlock = null!;
    private Label cardsAmount = null!;

    public static PackInfoPopup Build(Transform parent)
    {
        var popup = Make<PackInfoPopup>(parent, "shop_inside", 400f, 330f);
        Transform inside = popup.frame.Frame.Transform;
        popup.icon = Pictures.Icon(inside, "skill-fuel").Held(Align.Top, 0f, 46f, 72f, 72f);
        popup.nameText = Texts.Add(inside, "", Look.Section, align: Align.Center, name: "Name").Strip(124f, 28f, 24f, 24f);
        popup.description = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center, "Description").Strip(152f, 44f, 24f, 24f).Wrapped();
        popup.cardsAmount = Texts.Add(inside, "", Look.Name, Palette.AmberText, Align.Center, "Cards").Strip(198f, 24f, 24f, 24f);
        popup.nameUnlock = Texts.Add(inside, "", Look.Second, Palette.MintText, Align.Center, "Unlocks").Strip(222f, 20f, 24f, 24f);
        popup.AddButton("PackInfoOk", "popup_ok", popup.Close);
        return popup;
    }

    public void ShowPopup(WelcomePack.Reward reward)
    {
        Refresh(reward);
        Open();
    }

    private void Refresh(WelcomePack.Reward reward)
    {
        cardsAmount.Text = LocalizationManager.GetText("cards_premium_shop", NumberText.Of(WelcomePackConditions.cardsInPack));
        // Rewards count from 0 but text ids from 1: number 2 reads "skills_skill_title_3". The
        // invariant culture keeps the ids the same in every language.
        string number = (reward.number + 1).ToString(CultureInfo.InvariantCulture);
        // A reward of another type matches no case and leaves the earlier picture and texts in
        // place.
        switch (reward.rewardType)
        {
            case WelcomePack.RewardType.booster:
                // Skills use the number from 0 for icon and level; a level above 0 means the
                // player owns it.
                Show(SpriteHolder.instance.GetSkillIcon(reward.number), "skills_skill_title_" + number, "skills_skill_popup_description_" + number, SkillsManager.GetSkillLv(reward.number) > 0);
                break;
            case WelcomePack.RewardType.crewMember:
                // Crew icons and AscendType values are one higher than the reward's number, like
                // the text ids.
                Show(SpriteHolder.instance.GetAscendIcon(reward.number + 1), "ascend_upgrade_title_" + number, "ascend_popup_description_" + number, AscendManager.HasAscendMember((AscendType)(reward.number + 1)));
                break;
        }
    }

    private void Show(Picture picture, string titleId, string textId, bool isOwned)
    {
        icon.Picture = picture;
        nameText.Text = LocalizationManager.GetText(titleId);
        description.Text = LocalizationManager.GetText(textId);
        // Reads the name set above, so the order matters. An owned reward clears the line, or the
        // last reward's text would remain.
        nameUnlock.Text = isOwned ? "" : LocalizationManager.GetText("shop_unlocks", nameText.Text);
    }
}
