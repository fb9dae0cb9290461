using Engine;

/// <summary>Pictures by number; each is drawn when somebody first asks for it.</summary>
public sealed class PictureTable(params string[] icons)
{
    public int Count => icons.Length;

    public string NameOf(int index) => icons[index];

    public Picture this[int index] => Icons.Get(icons[index]);
}
