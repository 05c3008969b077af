/*
 * Picks values at random by weight, walking a running sum until it reaches the draw.
 */
namespace Tessarine.Games.Numbers.Rings;

/// <summary>Draws by weight.</summary>
public static class Probabilities
{
    public static T GetRandomValue<T>(Random random, IReadOnlyList<T> values, IReadOnlyList<float> weights)
    {
        float r = random.NextSingle() * weights.Sum(), sum = 0;
        for (int i = 0; i < values.Count - 1; i++) if ((sum += weights[i]) >= r) return values[i];
        // The last value needs no test, so rounding in the sum can't leave a draw without result.
        return values[^1];
    }

    public static T[] GetRandomValues<T>(Random random, IReadOnlyList<T> values, IReadOnlyList<float> weights, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => GetRandomValue(random, values, weights))];
}
