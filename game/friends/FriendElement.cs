/*
 * Builds one finished row from a friend's record: isOwn picks the surface and both text colours,
 * and the record's car, name and best stage fill the rest. Nothing here updates the row later, so
 * a changed record needs a new row.
 */
using Backend;
using Engine;
using Quorvi.Localization;

/// <summary>A row of the friends' ranking, for a friend or the player: place, car, name, league and division.</summary>
public sealed class FriendElement : Component
{
    public static FriendElement Create(Transform parent, FirebaseUserData friend, int number, bool isOwn)
    {
        Shape face = Pictures.Surface(parent, isOwn ? Surfaces.OwnRow : Surfaces.Row, "Friend").Sized(516f, 66f);
        Color first = isOwn ? Palette.OnAmber : Palette.Text;
        Color second = isOwn ? Palette.OnAmber : Palette.Text2;
        Texts.Add(face.Transform, NumberText.Of(number), Look.Section, first, Align.Center, "Place").Held(Align.Left, 8f, 0f, 38f, 28f);
        Pictures.Icon(face.Transform, "car-profile", name: "Car").Held(Align.Left, 54f, 0f, 78f, 54f).Picture = SkinsSO.Instance.GetCarSprite(friend.carId, friend.decalId);
        Label name = Texts.Add(face.Transform, "", Look.Name, first, name: "Name").Typed().Strip(11f, 23f, 144f, 20f);
        // A name for which Names.Visible returns nothing gets the replacement text, because the
        // row would look empty otherwise.
        name.Text = Names.Visible(friend.userName).Length > 0 ? friend.userName : LocalizationManager.GetText("friends_nameless");
        League league = League.Of(friend.maxStage);
        // Divisions count from 0 in the code but from 1 on the screen, so division 0 appears as 1.
        string text = LocalizationManager.GetText(league.TitleId) + ", " + LocalizationManager.GetText("friends_division", NumberText.Of(league.Division + 1));
        Texts.Add(face.Transform, LocalizationManager.GetText("league_best", text), Look.Second, second, name: "League").Strip(35f, 20f, 144f, 20f);
        return face.Object.Add<FriendElement>();
    }
}
