/*
 * Plays scripts of commands against the whole program, from the greeting to its end. Play starts a
 * stage at the splash scene and hands the lines to PlayFile, and each test then runs the stage
 * until the platform's Quit has been called. What the script achieved is read from the log and the
 * store.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.App;

public class PlayFileTests
{
    static (Stage Stage, Func<bool> Ended) Play(params string[] lines)
    {
        bool ended = false;
        // Quit only sets the flag, and the caller gets a function because a plain bool would be
        // copied while it is still false.
        var stage = Stage.Open("", "TessarineSplash", platform: new() { Quit = () => ended = true, MemoryMegabytes = 4096, Online = () => true }, strict: false);
        PlayFile.Play(stage.Session, lines);
        return (stage, () => ended);
    }

    [Fact]
    public void TheProgramIsPlayedFromItsGreetingThroughGamesAndHome()
    {
        var (stage, ended) = Play("accept", "open WaterSort 3", "solve", "home", "# the next one", "open FillTheBottle 10", "solve",
            "home", "open BubbleBoard", "0.5 540,900 0.1 300,900-800,1200/0.4", "home");
        using (stage)
        {
            Assert.True(stage.RunUntil(ended, 180));
            Assert.Empty(stage.Log.Errors);
            // Solving level 3 leaves 3 as the unlocked level.
            Assert.Equal((3, 1), (stage.Store.Section("WaterSort").GetInt("LevelIsUnlocked"), stage.Store.Section("FillTheBottle").GetInt("Scene10")));
        }
    }

    [Fact]
    public void WhatNeverComesIsAnErrorAndEndsTheProgram()
    {
        var (stage, ended) = Play("accept", "no such button");
        using (stage)
        {
            Assert.True(stage.RunUntil(ended, 60));
            Assert.Contains("no such button", Assert.Single(stage.Log.Errors).Text);
        }
    }
}
