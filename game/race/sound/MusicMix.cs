using System;
using Engine;

/// <summary>Fades between the four loops of the race's music. All four play at the same time, and a fade only changes their volumes.</summary>
public sealed class MusicMix : Component
{
    private const double NightSeconds = 9.0;
    private const double BossSeconds = 0.5;
    private const double GarageSeconds = 1.0;
    private const double BackSeconds = 1.5;

    /// <summary>The music's volume during the sound of a special moment: 5 decibels less.</summary>
    private const float Pressed = 0.56f;
    private const float PressSeconds = 0.1f;
    private const float ReleaseSeconds = 0.8f;

    public MusicController music = null!;
    public SoundClip night = null!;
    public SoundClip boss = null!;
    public SoundClip garage = null!;

    private readonly float[] shares = [1f, 0f, 0f, 0f];
    private SoundSource[] sources = [];
    private Playlist[] playlists = [];
    private SoundSource? feast;
    private double feastEnd;
    private float level = 1f;

    private enum Piece
    {
        Day,
        Night,
        Boss,
        Garage,
    }

    /// <summary>Must run after the OnStart of <see cref="MusicController"/>. The loops begin when the opening piece is over.</summary>
    protected override void OnStart()
    {
        sources = [music.loopSource, Add(night), Add(boss), Add(garage)];
        playlists =
        [
            new(sources[(int)Piece.Day], "music_race_loop", "music_coast_loop", "music_groove_loop", "music_hills_loop", "music_far_loop", "music_unplugged_loop"),
            new(sources[(int)Piece.Night], "music_night_loop", "music_town_loop", "music_night_break_loop"),
        ];
    }

    protected override void OnEnabled() => SoundSource.Begun += Listen;

    protected override void OnDisabled() => SoundSource.Begun -= Listen;

    protected override void OnStep()
    {
        Piece wanted = Wanted();
        float step = (float)(Clock.UnscaledDeltaTime / SecondsTo(wanted));
        float goal = Clock.RealtimeSinceStartup < feastEnd ? Pressed : 1f;
        level = Move(level, goal, Clock.UnscaledDeltaTime * (1f - Pressed) / (goal < level ? PressSeconds : ReleaseSeconds));
        for (int i = 0; i < sources.Length; i++)
        {
            shares[i] = Move(shares[i], i == (int)wanted ? 1f : 0f, step);
            sources[i].Volume = music.volume * level * MathF.Sin(shares[i] * MathF.PI / 2f);
        }
        music.musicSource.Volume = music.volume * level;
        foreach (Playlist playlist in playlists)
            playlist.Step();
    }

    private static Piece Wanted()
    {
        if (WindowCounts.FullScreen > 0)
            return Piece.Garage;
        if (GameController.IsBossFight)
            return Piece.Boss;
        return Weather.instance is { } weather && weather.actualState > (weather.minState + weather.maxState) / 2f ? Piece.Night : Piece.Day;
    }

    private static float Move(float from, float to, float by) => from < to ? MathF.Min(from + by, to) : MathF.Max(from - by, to);

    private double SecondsTo(Piece wanted) => wanted switch
    {
        Piece.Garage => GarageSeconds,
        Piece.Boss => BossSeconds,
        _ => shares[(int)Piece.Garage] + shares[(int)Piece.Boss] > 0f ? BackSeconds : NightSeconds,
    };

    private SoundSource Add(SoundClip clip)
    {
        SoundSource source = Object.Add<SoundSource>();
        source.Clip = clip;
        source.Group = music.mixer;
        source.Loop = true;
        source.Volume = 0f;
        // Start every loop now, although it is silent: only loops that start together stay in time with each other.
        source.PlayDelayed(music.startClip.Length);
        return source;
    }

    /// <summary>Makes the music quieter during the sound of a special moment, unless that sound repeats.</summary>
    private void Listen(SoundSource source, SoundClip clip, float rarity)
    {
        if (!Sounds.IsFeast(clip) || AudioController.Instance.SoundVolume <= 0f)
            return;
        if (feast != null && feast != source && !Sounds.IsLayer(clip))
            feast.Stop();
        feast = source;
        feastEnd = rarity < 1f ? 0.0 : Clock.RealtimeSinceStartup + Math.Max(clip.Length - ReleaseSeconds, PressSeconds);
    }
}
