/*
 * Fills the GUI controller's account popups in an iterator, so nothing is built until a caller
 * steps it.
 */
using System.Collections;

/// <summary>Builds the popups about accounts and their saved games.</summary>
internal static class AccountsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Gui.playerPrefsConflictPopup = PlayerPrefsConflictPopup.Build(parts.Popups);
        parts.Gui.wrongSessionTicketPopup = WrongSessionTicketPopup.Build(parts.Popups);
        parts.Gui.facebookConflictPopup = FacebookConflictPopup.Build(parts.Popups);
        parts.Gui.signInPopup = SignInPopup.Build(parts.Popups);
        // Binds to the popup just built; replacing signInPopup later would leave Window on the old
        // one.
        ProfileClient.Window = parts.Gui.signInPopup.Show;
        yield return null;
    }
}
