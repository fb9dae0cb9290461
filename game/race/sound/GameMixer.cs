using Engine;

/// <summary>The game's sound groups, and how loud they are in the race and behind a window that covers it.</summary>
public sealed class GameMixer
{
    private static GameMixer? instance;

    public GameMixer()
    {
        Music = Master.Add("Music");
        Sound = Master.Add("Sound");
        Race = Master.Add("Race", Sound);
        Cars = Master.Add("Cars", Race);
        Interface = Master.Add("Interface", Sound);
        Master.Expose("MusicVolume", Music);
        Master.Expose("SoundVolume", Sound);
        InRace = Master.AddSnapshot("Game");
        BehindWindow = Master.AddSnapshot("FullScreenWindow", (Race, MixerGroup.Silence));
    }

    public static GameMixer Instance => instance ??= new GameMixer();

    public Mixer Master { get; } = new();

    public MixerGroup Music { get; }

    /// <summary>Everything but the music.</summary>
    public MixerGroup Sound { get; }

    /// <summary>The sounds of the road. They can't be heard behind a full-screen window.</summary>
    public MixerGroup Race { get; }

    public MixerGroup Cars { get; }

    /// <summary>Buttons, rewards and windows.</summary>
    public MixerGroup Interface { get; }

    public MixerSnapshot InRace { get; }

    public MixerSnapshot BehindWindow { get; }
}
