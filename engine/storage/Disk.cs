using System.Runtime.InteropServices;

namespace Tessarine.Engine;

/// <summary>Asks the disk itself whether it has taken a file: the runtime's own flush keeps a refusal to itself where it isn't Windows.</summary>
static class Disk
{
    const int Interrupted = 4, ReadOnly = 30, Invalid = 22;
    static readonly int NotSupported = OperatingSystem.IsMacOS() ? 45 : 95;

    [DllImport("libc", SetLastError = true)]
    static extern int fsync(SafeHandle file);

    /// <summary>Returns when all that was written to the file is on the disk. An <see cref="IOException"/> says that it isn't.</summary>
    public static void Reach(FileStream file)
    {
        file.Flush();
        // first of the two: some systems tell of a failure only once
        while (!OperatingSystem.IsWindows() && fsync(file.SafeFileHandle) != 0)
        {
            int error = Marshal.GetLastPInvokeError();
            if (error == Interrupted) continue;
            // such a place has no disk to wait for
            if (error == Invalid || error == ReadOnly || error == NotSupported) break;
            throw new IOException($"the disk has refused it: {Marshal.GetPInvokeErrorMessage(error)}");
        }
        file.Flush(flushToDisk: true);
    }
}
