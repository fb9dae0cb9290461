using Engine;
using Quorvi.Localization;

/// <summary>"Boss battle" as a picture where the language has one, else as text.</summary>
public sealed class LocalizedBossBattleText : LocalizedSprite
{
    public Image icon = null!;
    public Label textBoss = null!;

    public override void SetSprite()
    {
        Picture? words = LocalizationManager.CurrentLangId is "en" or "ru" ? Find(LanguageSpriteType.BossBattleText) : null;
        icon.Picture = words ?? Find(LanguageSpriteType.Empty);
        icon.Enabled = icon.Picture != null;
        textBoss.Text = words == null ? LocalizationManager.GetText("bossbattle_button_in") : "";
    }
}
