/*
 * Writes starting values into the common section. MarkPuzzles runs its course once, guarded by the
 * stored First flag; Grant overwrites at every call, so its caller must choose when.
 */
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>What a fresh install starts with.</summary>
static class FirstRun
{
    const int Puzzles = 11;

    public static void MarkPuzzles(Section common)
    {
        if (common.GetInt("First") != 0) return;
        common.Set("First", 1);
        for (int i = 0; i < Puzzles; i++) common.Set($"MiniPuzzle{i}", 1);
    }

    public static void Grant(Section common)
    {
        common.Set(Purse.TokensKey, 0);
        foreach (string key in Purse.FirstHints.Concat(Purse.FirstBoosters)) common.Set(key, 1);
    }
}
