/*
 * Creates the controls of the popup and connects them to their handlers: typing runs
 * ShowReadiness, the button runs CreateGuild, and the cross closes the popup.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class CreateGuildPopup
{
    public static CreateGuildPopup Build(Transform parent)
    {
        var popup = Make<CreateGuildPopup>(parent, "guild_create_own", 500f, 452f);
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Transform frame = popup.frame.Frame.Transform;
        popup.nameField = InputField.Create(frame, "", LongestName, "GuildNameField").Strip(92f, 50f, 146f, 20f);
        Texts.Add(frame, "", Look.Body, Palette.Text2, name: "Hint").Strip(58f, 24f, 146f, 60f).Localize("guild_create_hint");
        // The lambda looks the text up whenever it runs, so the placeholder follows the language
        // of that moment.
        Wording.Of(popup.nameField, () => popup.nameField.Placeholder = LocalizationManager.GetText("guild_name_hint"));
        popup.nameField.Changed += _ => popup.ShowReadiness();
        popup.crestPopup = CreateCrestPopup.Build(frame);
        // The button has no text yet, because Show writes it together with the price.
        popup.createButton = ActionButton.Create(frame, "GuildCreate", "", ButtonKind.Main).LowerStrip(20f, 58f, 20f, 20f);
        popup.createButton.Clicked += popup.CreateGuild;
        return popup;
    }
}
