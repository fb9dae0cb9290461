using System.Collections.Generic;
using Engine;

/// <summary>The game's recordings by their short names, and sources that play them.</summary>
public static class Sounds
{
    /// <summary>The sound of a mythic card. It plays together with <c>card_legendary</c>.</summary>
    private const string Layer = "card_mythic";

    /// <summary>The sounds of special moments. The music gets quieter for them, and each stops the previous one, except for the mythic card's.</summary>
    private static readonly HashSet<string> feasts =
    [
        PathOf("boss_start"), PathOf("boss_win"), PathOf("boss_lose"), PathOf("milestone"), PathOf("trophy"), PathOf("box_open"),
        PathOf("card_legendary"), PathOf(Layer), PathOf("hire_turn"), PathOf("ascend_go"), PathOf("car_unlock"), PathOf("league_done"),
        PathOf("streak"), PathOf("purchase"), PathOf("tournament_start"), PathOf("podium"),
    ];

    /// <summary>The pitches at which several sounds of <c>star</c> make a rising scale.</summary>
    private static readonly float[] scale = [1f, 1.122f, 1.26f, 1.498f, 1.682f];

    /// <summary>Loads a sound of assets/sounds by its file name. The README there lists when each one is played.</summary>
    public static SoundClip Clip(string name) => SoundClip.Load(PathOf(name));

    /// <summary>Plays a sound of the interface once. The returned source can stop the sound.</summary>
    /// <param name="name">As in <see cref="Clip"/>.</param>
    /// <param name="pitch">2 is an octave higher.</param>
    public static SoundSource Play(string name, float pitch = 1f) => SoundBoard.Instance.Play(Clip(name), pitch);

    /// <summary>Plays a sound that belongs to the road's display, unless a window covers the road.</summary>
    /// <remarks>The mixer's group of the road would silence it, too, but only comes back within a second after the window has closed.</remarks>
    public static void PlayInView(SoundSource source)
    {
        if (WindowCounts.FullScreen == 0)
            source.Play();
    }

    /// <summary>Plays one of the five notes of a rising scale.</summary>
    /// <param name="note">From 0.</param>
    public static void PlayStar(int note) => Play("star", scale[note]);

    public static bool IsFeast(SoundClip clip) => feasts.Contains(clip.Name);

    public static bool IsLayer(SoundClip clip) => clip.Name == PathOf(Layer);

    /// <summary>Adds a source for one recording to an object.</summary>
    public static SoundSource Add(SceneObject to, string clip, MixerGroup? group)
    {
        SoundSource source = to.Add<SoundSource>();
        source.Clip = Clip(clip);
        source.Group = group;
        return source;
    }

    private static string PathOf(string name) => $"sounds/{name}.ogg";
}
