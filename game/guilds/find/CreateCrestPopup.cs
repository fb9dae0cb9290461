/*
 * Combines a shape and a colour into one crest and shows the result as a picture. Build connects
 * the shape buttons to OnCrestChoose and the slider to OnColorChanged; each stores its own half,
 * and ShowCrest then draws both. CreateGuildPopup calls ResetToDefault when it opens, and reads
 * currentCrestIndex and currentCrestColor when it sends the request.
 */
using Engine;

/// <summary>Lets the player choose the shape and the colour of a new guild's crest.</summary>
public sealed class CreateCrestPopup : Component
{
    private const int InRow = 6;

    public CrestPicture currentCrest = null!;
    public Slider colorSlider = null!;
    public int currentCrestIndex;
    public Color currentCrestColor = Color.White;

    private GuildCrest[] crests = [];

    public static CreateCrestPopup Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui("Crest", parent).Filling();
        var editor = o.Add<CreateCrestPopup>();
        editor.currentCrest = CrestPicture.Create(o.Transform, 106f).At(22f, 38f, 106f, 122f);
        editor.crests = new GuildCrest[Crests.Shapes.Count];
        // Places the buttons row by row: button 7 gets column 1 and row 1, so it stands at 98,
        // 240.
        for (int i = 0; i < editor.crests.Length; i++)
            editor.crests[i] = GuildCrest.Create(o.Transform, i, editor.OnCrestChoose).At(20f + (i % InRow * 78f), 178f + (i / InRow * 62f), 70f, 54f);
        editor.colorSlider = HueSlider.Create(o.Transform).Strip(316f, 26f, 24f, 24f);
        editor.colorSlider.Changed += _ => editor.OnColorChanged();
        return editor;
    }

    public void ResetToDefault()
    {
        // The colour is set here directly, to the same white that Crests.ColorAt gives for 0.
        // OnCrestChoose then draws the crest with it, so it has to come last.
        colorSlider.SetQuietly(0f);
        currentCrestColor = Color.White;
        OnCrestChoose(0);
    }

    public void OnCrestChoose(int index)
    {
        // An index outside the list of shapes leaves the earlier choice as it was.
        if (index < 0 || index >= Crests.Shapes.Count)
            return;
        currentCrestIndex = index;
        for (int i = 0; i < crests.Length; i++)
            crests[i].IsChosen = i == index;
        ShowCrest();
    }

    private void OnColorChanged()
    {
        currentCrestColor = Crests.ColorAt(colorSlider.Share);
        ShowCrest();
    }

    private void ShowCrest() => currentCrest.Crest = new CrestData(currentCrestIndex, currentCrestColor);
}
