using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds from which many effects are built. A gap is the time from one note to the next, in seconds.</summary>
internal static class Kit
{
    extension(Sound sound)
    {
        public Sound Wood(double at, double gap, string notes, double volume = 0.4, double seconds = 0.4) =>
            sound.Row(at, gap, notes, volume, seconds, static (hertz, s) => Bar(hertz, s));

        public Sound Glass(double at, double gap, string notes, double volume = 0.22, double seconds = 0.9) =>
            sound.Row(at, gap, notes, volume, seconds, static (hertz, s) => Bell(hertz, s));

        public Sound Plucks(double at, double gap, string notes, double volume = 0.35, double seconds = 0.6) =>
            sound.Row(at, gap, notes, volume, seconds, static (hertz, s) => Pluck(hertz, s));

        /// <summary>Horns one after the other, or as a chord if the gap is 0.</summary>
        public Sound Horns(double at, double gap, string notes, double seconds, double volume = 0.26) =>
            sound.Row(at, gap, notes, volume, seconds, static (hertz, s) => Rewards.Brass(hertz, s));

        /// <summary>Noise that moves from one pitch to another, and is loudest in the middle.</summary>
        public Sound Air(double at, double seconds, double from, double to, double volume = 0.4, int seed = 200)
        {
            Func<double, double> wind = Wind(seed, t => from * Math.Pow(to / from, Math.Min(1.0, t / seconds)), 1.1);
            return sound.Add(at, seconds, t => wind(t) * Math.Pow(Math.Sin(Math.PI * t / seconds), 1.5), volume);
        }

        public Sound Knock(double at, double hertz, double volume = 0.7) => sound
            .Add(at, 0.14, Struck((hertz, 1, 0.11), (hertz * 2.4, 0.4, 0.05)), volume)
            .Add(at, 0.02, Puff((int)hertz, 2400, 1.2, 0.012), volume * 0.5);

        /// <summary>The small click of a latch, a key or a switch.</summary>
        public Sound Click(double at, double hertz = 1900, double volume = 0.45) =>
            sound.Add(at, 0.05, Struck((hertz, 1, 0.025), (hertz * 2.3, 0.6, 0.012), (hertz * 0.38, 0.7, 0.03)), volume);

        public Sound Paper(double at, double volume = 0.4, double seconds = 0.09)
        {
            Func<double, double> wind = Wind(211, t => 2600 + (2200 * t / seconds), 0.9);
            return sound.Add(at, seconds, t => wind(t) * Math.Pow(Math.Sin(Math.PI * t / seconds), 2), volume);
        }

        public Sound Drum(double at, double volume = 0.7)
        {
            Func<double, double> wave = Sine(t => 50 + (80 * Math.Exp(-t * 30)));
            return sound.Add(at, 0.6, t => wave(t) * Decay(t, 0.5), volume);
        }

        public Sound Cymbal(double at, double volume = 0.14, double seconds = 2.0)
        {
            Func<double, double> noise = Noise(212);
            Filter high = new(), low = new();
            return sound.Add(at, seconds, t => low.Run(high.Run(noise(t), 4200, 0.6).High, 8000, 0.7).Low * Decay(t, seconds, 0.004), volume);
        }

        /// <summary>High glass notes, each chosen at random.</summary>
        public Sound Glitter(double at, double seconds, int count, double volume = 0.07, int seed = 213)
        {
            var random = new Random(seed);
            string[] notes = ["D6", "F#6", "A6", "B6", "D7"];
            for (int i = 0; i < count; i++)
                sound.Add(at + (seconds * i / count), 0.6, Bell(Note(notes[random.Next(notes.Length)]), 0.5), volume, (random.NextDouble() * 1.6) - 0.8);
            return sound;
        }

        public Sound InRoom(double amount = 0.2, double seconds = 0.9) => Room.Add(sound, amount, seconds).Ends(fadeOut: Math.Min(0.3, sound.Seconds * 0.2));

        private Sound Row(double at, double gap, string notes, double volume, double seconds, Func<double, double, Func<double, double>> voice)
        {
            string[] all = notes.Split(' ');
            // A chord spreads to both sides; notes in a row stay near the middle.
            double wide = gap > 0.0 ? 0.3 : 0.6;
            for (int i = 0; i < all.Length; i++)
            {
                double pan = all.Length > 1 ? wide * ((2.0 * i / (all.Length - 1)) - 1.0) : 0.0;
                sound.Add(at + (i * gap), seconds + 0.1, voice(Note(all[i]), seconds), volume, pan);
            }
            return sound;
        }
    }
}
