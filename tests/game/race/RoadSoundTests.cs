using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>When the road can be heard, and how its sounds fit what the player sees.</summary>
public class RoadSoundTests : RaceTest
{
    private readonly List<(double At, string Name)> heard = [];

    private static GUIController Gui => GUIController.instance;

    /// <summary>
    /// Auto drive taps and changes the gear while a boss's last seconds run out, and a hand shows how to get the trophy. Then auto drive ends.
    /// </summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("menu", true)]
    [InlineData("popup", true)]
    [InlineData("garage", false)]
    public void TheRoadsDisplayIsSilentBehindAWindowThatCoversIt(string window, bool isHeard)
    {
        SkillsManager.SetSkillLv((int)SkillID.Skill_2, 1);
        OpenRace();
        ProgressBarController.instance.QuitBossBattle();
        ProgressBarController.instance.InitBossBattle();
        Headless.Run(1);
        Action? open = window switch
        {
            "menu" => Gui.BasicUpgradesButton,
            "popup" => Gui.ShowThanksPopup,
            "garage" => Gui.ShowGarage,
            _ => null,
        };
        open?.Invoke();
        Headless.Run(0.2);
        Listen();
        Race.skills[(int)SkillID.Skill_2].AdRun();
        NitroPanel.instance.nitroAmount = 60f;
        Gui.ShowUpSwipeInfo();
        Fight(from: 4.5f, seconds: 2);
        Race.skills[(int)SkillID.Skill_2].ResetDuration();
        Headless.Run(0.2);
        string[] display = ["boss_hurry", "gear_up", "skill_end", "slide", "tap"];
        Assert.Equal(isHeard ? display : [], display.Where(name => heard.Exists(sound => sound.Name == name)));

        // As soon as the window begins to close, the road is heard again.
        heard.Clear();
        Gui.CloseAllWindows();
        Race.skills[(int)SkillID.Skill_2].AdRun();
        Headless.Run(0.3);
        Assert.Contains(heard, static sound => sound.Name == "tap");
    }

    /// <summary>With mythic cards, a strong player passes eight cars a second.</summary>
    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(1.0, 0)]
    [InlineData(100.0, 3)]
    [InlineData(100.0, 10)]
    public void ATruckIsLoudestWhenThePlayerPassesIt(double strength, int cardLevel)
    {
        const double Loudest = 0.45;
        OpenRace();
        for (int level = 0; level < cardLevel; level++)
            CardManager.Instance.AddMythicLevel(MythicBonus.enemy_time);
        Listen();
        var passes = new List<double>();
        OpponentController? truck = null;
        RunUntil(
            () =>
            {
                SetStrength(InFront.gearScore * strength);
                if (truck == null && Queue is [_, _, _, _, _, { opponent.IsBoss: false } far, ..])
                {
                    truck = far;
                    truck.opponent.bonusOpponent = true;
                }
                if (truck == null || truck.Transform.Position.Z > PlayerCarController.instance.Transform.Position.Z)
                    return false;
                passes.Add(Clock.UnscaledTimeAsDouble);
                truck = null;
                return passes.Count == 2;
            },
            120);
        double[] loudest = [.. heard.Where(static sound => sound.Name == "whoosh_truck").Select(static sound => sound.At + Loudest)];
        Assert.All(passes, pass => Assert.Contains(loudest, at => Math.Abs(at - pass) < 0.05));
    }

    /// <summary>The lamps of the stages are switched off behind the window, but their sound isn't.</summary>
    [Theory]
    [InlineData(2, "unlock")]
    [InlineData(6, "division_done")]
    public void AWindowLetsTheSoundOfACompletedStagePlayToItsEnd(int next, string name)
    {
        StagesDataController.SaveCurrentStageNumber(next - 1);
        OpenRace();
        Listen();
        StagesDataController.SaveCurrentStageNumber(next);
        Gui.tournamentProgress!.SetProgress(League.Of(next).StageInDivision);
        RunUntil(() => heard.Exists(sound => sound.Name == name), 3);
        Gui.ShowGarage();
        Headless.Run(Sounds.Clip(name).Length - 0.1);
        Assert.Contains(World.All<SoundSource>(), source => source.Playing == Sounds.Clip(name));
    }

    /// <summary>Keeps the boss alive while the time for the fight runs out.</summary>
    private static void Fight(float from, double seconds)
    {
        OpponentController boss = Race.currentOpponent!;
        SetStrength(boss.opponent.gearScore * 2);
        boss._timeLimit = from;
        Headless.Run(seconds, () =>
        {
            boss._gearScore = boss.opponent.gearScore;
            return false;
        });
    }

    private void Listen() =>
        SoundSource.Begun += (_, clip, _) => heard.Add((Clock.UnscaledTimeAsDouble, Path.GetFileNameWithoutExtension(clip.Name)));
}
