using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A clock that goes on while the machine sleeps, and doesn't jump when the system's date is set. On Windows the stopwatch is such
/// a clock, elsewhere it stands still during sleep.
/// </summary>
internal static partial class MachineClock
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonic = 6;

    /// <summary>Counted from an arbitrary time.</summary>
    public static double Seconds
    {
        get
        {
            if (OperatingSystem.IsWindows())
                return (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;
            _ = GetTime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var time);
            return time.Seconds + time.Nanoseconds / 1e9;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    private struct TimeSpec
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
