namespace Tessarine.Engine;

/// <summary>A small room of wood: eight echoes that feed each other, so that none of them sings alone.</summary>
sealed class Room(int rate, float size)
{
    const float Kept = .80f, Damping = .35f;
    readonly float[][] lines = [.. new[] { .030f, .035f, .040f, .045f, .051f, .057f, .062f, .068f }.Select(seconds => new float[(int)(seconds * size * rate) | 1])];
    readonly float[] dull = new float[8];
    /// <summary>Where each line is read and written; a division for each would take longer than all the rest.</summary>
    readonly int[] now = new int[8];

    public float Next(float x)
    {
        float sum = 0, heard = 0;
        for (int i = 0; i < 8; i++)
        {
            sum += dull[i] += (1 - Damping) * (lines[i][now[i]] - dull[i]);
            heard += i % 2 == 0 ? dull[i] : -dull[i];
        }
        for (int i = 0; i < 8; i++)
        {
            lines[i][now[i]] = x + Kept * (dull[i] - sum / 4);
            if (++now[i] == lines[i].Length) now[i] = 0;
        }
        return heard / 2;
    }
}
