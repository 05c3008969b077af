using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.WoodScrews;

public sealed class WoodPlayTests
{
    const string Game = nameof(GameName.WoodScrew), Key = "Levle";

    static Stage Open(int level = 0, int undo = 1, int driver = 1, int seed = 1)
    {
        var stage = Stage.Open(Game, WoodScene.Name, store =>
        {
            store.Section(Game).Set(Key, level);
            store.Common.Set("Undo", undo);
            store.Common.Set("ScrewDriver", driver);
            store.Common.Set("FirstInterstitial", 1); // no question about stars between two levels
        }, seed);
        stage.Run(.3f);
        return stage;
    }

    static WoodScrewLevelManager Level(Stage stage) => stage.Find<WoodScrewLevelManager>();
    static void Tap(Stage stage, int hole) => stage.PressWorld(Level(stage).holes[hole].Object.WorldPosition);
    static int Reported(Stage stage, string what) => stage.Events.Count(e => e.ToString().Contains(what));

    /// <summary>A beam on two screws (0 and 1), a block below its left half that hides an empty hole (2), and free holes 3 to 5; 6 is locked.</summary>
    static readonly WoodLevel Small = new("small",
        [new(340, 500, true), new(740, 500, true), new(340, 1100), new(140, 300), new(540, 300), new(940, 300), new(940, 900, Locked: true), new(240, 1100, true), new(440, 1100, true)],
        [
            new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 500, 0, 0, [[-200, 0], [200, 0]]),
            new("M-160 -60 H160 V60 H-160 Z", "Birch", 340, 1100, 0, 0, [[-100, 0], [100, 0]]),
        ], []);

    /// <summary>The board alone, without clock and buttons.</summary>
    static Stage Open(WoodLevel level)
    {
        var stage = Stage.Of(scene => WoodScene.BuildLevel(scene, level, level.Name));
        stage.Run(.3f);
        return stage;
    }

    [Fact]
    public void A_screw_is_lifted_put_back_exchanged_and_refused_by_solid_wood()
    {
        using var stage = Open(Small);
        var level = Level(stage);
        Tap(stage, 0);
        Assert.Equal(level.holes[0], level.holdingScrew);
        Assert.Equal(2, level.woods[0].ScrewCount); // it still holds
        Tap(stage, 0);
        Assert.Null(level.holdingScrew);
        Tap(stage, 0);
        stage.Press(340, 340); // its head
        Assert.Null(level.holdingScrew);
        Tap(stage, 0);
        Tap(stage, 1);
        Assert.Equal(level.holes[1], level.holdingScrew);
        Tap(stage, 2); // hidden under the block
        stage.Run(1);
        Assert.Equal((level.holes[1], false, false), (level.holdingScrew, level.holes[2].IsFree, level.holes[2].HasScrew));
        Tap(stage, 3);
        stage.Run(.3f);
        Assert.Equal((true, false, 1), (level.holes[3].HasScrew, level.holes[1].HasScrew, level.woods[0].ScrewCount));
        Assert.Null(level.holdingScrew);
        stage.Drag((340, 500), (340, 1100)); // into solid wood
        Assert.Equal(level.holes[0], level.holdingScrew);
        stage.Drag((340, 500), (540, 300));
        stage.Run(.3f);
        Assert.True(level.holes[4].HasScrew);
    }

    [Fact]
    public void A_tap_that_slips_towards_the_next_hole_only_lifts_the_screw()
    {
        WoodLevel level = new("close", [new(500, 500, true), new(640, 500)], [new("M-50 -50 H50 V300 H-50 Z", "Oak", 500, 500, 0, 0, [[0, 0]])], []);
        using var stage = Open(level);
        stage.Drag((567, 500), (575, 500), .05f);
        Assert.Equal((Level(stage).holes[0], false), (Level(stage).holdingScrew, Level(stage).holes[1].HasScrew));
    }

    [Fact]
    public void A_plank_swings_about_its_last_screw_and_calms_down_then_falls_without_any()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        Tap(stage, 0);
        Tap(stage, 3);
        stage.Run(.3f);
        Assert.True(MathF.Abs(beam.rb.Spin) > 60);
        stage.Run(2.5f);
        Assert.InRange(MathF.Abs(beam.rb.Spin), 0, 20);
        Assert.InRange(Vector2.Distance(beam.holes[1].Object.WorldPosition, level.holes[1].Object.WorldPosition), 0, .03f);
        // a quick player is ahead of the flying screw
        Tap(stage, 1);
        Tap(stage, 4);
        Tap(stage, 7);
        stage.Run(.3f);
        Assert.Equal((0, level.holes[7]), (beam.ScrewCount, level.holdingScrew));
        Assert.True(stage.RunUntil(() => beam.IsCollected, 4));
        Assert.Equal((1, true), (level.woodCollected, level.isPlaying));
    }

    [Fact]
    public void A_hanging_plank_takes_a_screw_where_its_holes_line_up_and_undo_takes_it_back()
    {
        WoodLevel level = new("hanging", [new(340, 400, true), new(740, 400, true), new(740, 800), new(140, 1200)],
            [new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 400, 0, 0, [[-200, 0], [200, 0]])], []);
        using var stage = Open(level);
        var (game, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, game, 0, 3);
        stage.Run(4);
        var hanging = beam.Object.Position;
        Assert.True(WoodReplay.Turn(stage, game, 1, 2)); // from its upper hole to its lower one
        stage.Run(.05f);
        Assert.Equal((1, game.holes[2]), (beam.ScrewCount, beam.ScrewHole));
        stage.Run(2);
        Assert.True(Vector2.Distance(hanging, beam.Object.Position) > .5f); // it stood on end and tips over
        game.UndoLastMove();
        stage.Run(2.5f);
        Assert.Equal((1, game.holes[1]), (beam.ScrewCount, beam.ScrewHole));
        Assert.InRange(Vector2.Distance(hanging, beam.Object.Position), 0, .1f);
        Assert.True(WoodReplay.Turn(stage, game, 3, 2));
        stage.Run(.3f);
        Assert.Equal(2, beam.ScrewCount);
    }

    [Fact]
    public void Every_sound_can_be_heard()
    {
        var clips = typeof(GameAudio).GetFields().Where(f => f.FieldType == typeof(Clip)).Select(f => (Clip)f.GetValue(null)!).Where(c => c.Seconds < 5).ToList();
        Assert.True(clips.Count > 8);
        Assert.All(clips, c => Assert.InRange(c.Samples.Max(MathF.Abs), .01f, .3f));
    }

    [Fact]
    public void A_reward_opens_a_locked_hole()
    {
        using var stage = Open(Small);
        Tap(stage, 6);
        stage.Run(4);
        Assert.False(Level(stage).holes[6].isAdBlocked);
        Tap(stage, 0);
        Tap(stage, 6);
        Assert.True(Level(stage).holes[6].HasScrew);
    }

    [Fact]
    public void Undo_brings_screw_and_plank_back_and_costs_nothing_without_a_move()
    {
        using var stage = Open();
        var (level, heart) = (Level(stage), Level(stage).woods[0]);
        int from = Array.FindIndex(level.holes, h => h.HasScrew), to = Array.FindIndex(level.holes, h => !h.HasScrew);
        var place = heart.Object.Position;
        stage.Press("Undo");
        Assert.Equal(1, Purse.FreeUses("Undo"));
        Tap(stage, from);
        Tap(stage, to);
        stage.Run(1.2f);
        Assert.True(Vector2.Distance(place, heart.Object.Position) > .3f);
        stage.Press("Undo");
        Assert.Equal(0, Purse.FreeUses("Undo"));
        Tap(stage, to); // nothing can be touched meanwhile
        stage.Run(2.5f);
        Assert.InRange(Vector2.Distance(place, heart.Object.Position), 0, .02f);
        Assert.Equal((2, true, false), (heart.ScrewCount, level.holes[from].HasScrew, level.holes[to].HasScrew));
        Assert.False(level.CanUndo);
        stage.Run(1);
        Assert.InRange(Vector2.Distance(place, heart.Object.Position), 0, .02f);
    }

    [Fact]
    public void The_screwdriver_puts_down_what_is_lifted_and_takes_the_next_screw_for_good()
    {
        using var stage = Open();
        var level = Level(stage);
        int[] screws = [.. level.holes.Where(h => h.HasScrew).Select(h => h.Number)];
        int empty = Array.FindIndex(level.holes, h => !h.HasScrew);
        Tap(stage, screws[0]);
        stage.Press("Screwdriver");
        Assert.Equal((true, (Hole?)null, 0), (level.isScrewDriver, level.holdingScrew, Purse.FreeUses("ScrewDriver")));
        Tap(stage, empty);
        Assert.True(level.isScrewDriver);
        Tap(stage, screws[1]);
        Assert.False(level.isScrewDriver);
        stage.Run(.7f);
        Assert.True(level.holes[screws[1]].HasScrew);
        stage.Run(.5f);
        Assert.Equal((false, 1), (level.holes[screws[1]].HasScrew, level.woods[0].ScrewCount));
        Assert.False(level.CanUndo);
    }

    [Fact]
    public void A_plank_that_loses_its_last_screw_to_the_screwdriver_falls_without_a_jump()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, level, 0, 3);
        stage.Run(3);
        level.ReadyScrewDriver();
        Tap(stage, 1);
        var place = beam.Object.Position;
        Assert.True(stage.RunUntil(() => beam.ScrewCount == 0, 2));
        stage.Steps(3);
        Assert.InRange(Vector2.Distance(place, beam.Object.Position), .001f, .1f);
    }

    [Fact]
    public void Undo_takes_back_what_fell_so_that_no_screw_goes_through_solid_wood()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, level, 0, 3);
        stage.Run(3);
        var place = beam.Object.Position;
        WoodReplay.Turn(stage, level, 1, 4);
        stage.Run(.5f);
        Assert.Equal((0, false), (beam.ScrewCount, beam.IsCollected));
        Assert.True(Vector2.Distance(place, beam.Object.Position) > 1);
        level.UndoLastMove();
        stage.Run(2.5f);
        Assert.Equal((1, level.holes[1]), (beam.ScrewCount, beam.ScrewHole));
        Assert.InRange(Vector2.Distance(place, beam.Object.Position), 0, .1f);
    }

    [Fact]
    public void A_board_is_stuck_when_no_hole_takes_a_screw()
    {
        WoodLevel full = new("full", [new(340, 500, true), new(740, 500, true), new(540, 500), new(540, 900, Locked: true)],
            [new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 500, 0, 0, [[-200, 0], [200, 0]])], []);
        using var stage = Open(full);
        Assert.True(Level(stage).IsStuck);
        Level(stage).holes[3].RemoveAdBlock();
        Assert.False(Level(stage).IsStuck);
    }

    [Fact]
    public void Screws_that_only_go_round_are_noticed_until_a_plank_is_gone()
    {
        using var stage = Open(Small);
        var level = Level(stage);
        foreach (var (from, to) in new[] { (0, 3), (3, 4), (4, 3), (3, 4), (4, 3), (3, 4), (4, 3), (3, 4), (4, 3), (3, 4) })
        {
            Assert.False(level.IsGoingRound);
            Assert.True(WoodReplay.Turn(stage, level, from, to));
            stage.Run(.3f);
        }
        Assert.True(level.IsGoingRound);
        WoodReplay.Turn(stage, level, 1, 3);
        Assert.True(stage.RunUntil(() => level.woodCollected == 1, 4));
        Assert.False(level.IsGoingRound);
    }

    [Fact]
    public void A_tapped_wheel_turns_and_a_plank_stays()
    {
        WoodLevel wheel = new("wheel", [new(340, 500, true), new(740, 500, true), new(940, 500, true)],
        [
            new("M-100 0 A100 100 0 0 1 100 0 A100 100 0 0 1 -100 0 Z", "Oak", 340, 500, 0, 0, [[0, 0]]),
            new("M-60 -60 H260 V60 H-60 Z", "Oak", 740, 500, 0, 0, [[0, 0], [200, 0]]),
        ], []);
        using var stage = Open(wheel);
        stage.Press(250, 500);
        stage.Press(840, 500);
        stage.Run(1);
        Assert.InRange(MathF.Abs(Level(stage).woods[0].Object.Turn), 45, 360);
        Assert.InRange(MathF.Abs(Level(stage).woods[1].Object.Turn), 0, .01f);
    }

    [Fact]
    public void Spent_boosters_can_be_filled_up_by_a_pause()
    {
        using var stage = Open(undo: 0, driver: 0);
        Assert.False(stage.CanPress("Undo"));
        stage.Press("more Undo");
        stage.Run(4);
        Assert.Equal(1, Purse.FreeUses("Undo"));
        Assert.True(stage.CanPress("Undo"));
    }

    [Fact]
    public void When_the_time_is_up_the_level_is_lost_whatever_falls_later()
    {
        using var stage = Open();
        var (level, manager) = (Level(stage), stage.Find<NutBoltManager>());
        Assert.Equal("03:00", manager.timerText.Text);
        int[] taps = WoodLevels.All[0].Solution;
        manager.timeSeconds = 177.8f;
        WoodReplay.Turn(stage, level, taps[0], taps[1]);
        stage.Run(1.6f);
        WoodReplay.Turn(stage, level, taps[2], taps[3]);
        stage.Run(8);
        Assert.Equal(("00:00", 1, 0), (manager.timerText.Text, Reported(stage, "LevelFailed"), Reported(stage, "LevelCompleted")));
        Assert.Equal((level.woods.Length, 0), (level.woodCollected, stage.Session.Progress.GetInt(Key)));
        Assert.Empty(stage.All<WinPanel>());
        stage.Press("retry");
        stage.Run(.3f);
        Assert.True(Level(stage).isPlaying);
    }

    [Fact]
    public void A_win_counts_once_however_the_player_leaves()
    {
        using var stage = Open();
        Assert.True(WoodReplay.Play(stage, WoodLevels.All[0].Solution));
        Assert.Equal(1, stage.Session.Progress.GetInt(Key)); // before the panel shows
        stage.Run(3);
        stage.Press("replay");
        stage.Run(.3f);
        var again = stage.Find<NutBoltManager>();
        Assert.Equal("Level 1", again.levelText.Text);
        again.timeSeconds = WoodLevels.Seconds;
        stage.Run(3);
        Assert.Contains("Level1\"", Assert.Single(stage.Events, e => e.Name == "LevelFailed").ToString());
        stage.Press("retry");
        stage.Run(.3f);
        Assert.True(WoodReplay.Play(stage, WoodLevels.All[0].Solution));
        stage.Run(3);
        stage.Press("next");
        stage.Run(.3f);
        Assert.Equal(("Level 2", 1, 1), (stage.Find<NutBoltManager>().levelText.Text, stage.Session.Progress.GetInt(Key), Reported(stage, "LevelCompleted")));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(1000)]
    [InlineData(-3)]
    public void Any_stored_number_leads_into_a_level(int stored)
    {
        using var stage = Open(stored);
        Assert.True(Level(stage).isPlaying);
        Assert.Equal(stored < 0 ? 1 : 0, Reported(stage, "LevelStarted"));
    }

    [Fact]
    public void Two_minutes_of_random_taps_raise_no_error()
    {
        using var stage = Open(20, seed: 5);
        var random = new Random(5);
        while (stage.Session.Time.Unscaled < 120)
        {
            if (random.Next(40) == 0) stage.Press(random.Next(2) == 0 ? 300 : 800, 1800);
            else stage.Press(random.Next(50, 1030), random.Next(200, 1670));
            stage.Steps(random.Next(20));
        }
        Assert.Empty(stage.Log.Errors);
    }
}
