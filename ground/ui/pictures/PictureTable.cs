using Engine;

/// <summary>Pictures by number. Each is drawn when it is first used.</summary>
public sealed class PictureTable(params string[] icons)
{
    public int Count => icons.Length;

    public string NameOf(int index) => icons[index];

    public Picture this[int index] => Icons.Get(icons[index]);
}
