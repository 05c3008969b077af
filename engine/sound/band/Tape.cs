using System.Runtime.InteropServices;

namespace Tessarine.Engine;

/// <summary>
/// Room for the samples of a whole tune while it is made. It lies outside the collector's memory, which would keep such
/// large rooms long after their use.
/// </summary>
sealed unsafe class Tape(int length) : IDisposable
{
    float* first = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    public Span<float> Samples => first == null ? throw new ObjectDisposedException(nameof(Tape)) : new(first, length);

    public void Dispose() { NativeMemory.Free(first); first = null; }
}
