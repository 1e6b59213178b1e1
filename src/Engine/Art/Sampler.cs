using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine.Art;

/// <summary>Reads an image along a slanting line. Places are in fractions of <see cref="One"/>; outside of the image is nothing.</summary>
internal static unsafe class Sampler
{
    /// <summary>Pixels of the longest side of an image whose places can be told.</summary>
    public const int Longest = 1 << 14;

    private const int One = 1 << 16;

    /// <summary>Up to this slant four pixels in a row are read as if they lay on a straight line.</summary>
    private const int Gentle = One / 8;

    /// <summary>And up to this stretch.</summary>
    private const int Even = One / 32;

    /// <summary>How far each channel of four pixels in a row lies from their middle, in half pixels.</summary>
    private static readonly Vector256<short> Lanes = Vector256.Create(-3, -3, -3, -3, -1, -1, -1, -1, 1, 1, 1, 1, 3, 3, 3, 3);

    /// <param name="x">Where in the image the row begins.</param>
    /// <param name="stepX">From there to the next pixel.</param>
    public static void Fill(Span<uint> row, in Raster.Piece image, float x, float y, float stepX, float stepY)
    {
        var (u, v, du, dv) = (Fixed(x), Fixed(y), Fixed(stepX), Fixed(stepY));
        var (first, end) = (0, row.Length);
        Narrow(u, du, (image.Width - 1L) * One, ref first, ref end);
        Narrow(v, dv, (image.Height - 1L) * One, ref first, ref end);
        row[..first].Clear();
        row[end..].Clear();
        row = row[first..end];
        (u, v) = (u + first * du, v + first * dv);
        var isMirrored = du < 0;
        if (isMirrored) (u, v, du, dv) = (u + (row.Length - 1) * du, v + (row.Length - 1) * dv, -du, -dv);
        FillForwards(row, image, u, v, du, dv);
        if (isMirrored) row.Reverse();
    }

    private static void FillForwards(Span<uint> row, in Raster.Piece image, long u, long v, long du, long dv)
    {
        if (Math.Abs(du - One) <= Even && Math.Abs(dv) <= Gentle && image.Width > 4)
        {
            var done = FillInFours(row, image, (int)u, (int)v, (int)du, (int)dv);
            row = row[done..];
            (u, v) = (u + done * du, v + done * dv);
        }
        FillOneByOne(row, image, (int)u, (int)v, (int)du, (int)dv);
    }

    private static void FillOneByOne(Span<uint> row, in Raster.Piece image, int u, int v, int du, int dv)
    {
        foreach (ref var pixel in row)
        {
            var place = (uint*)image.Pixels + (v >> 16) * image.Pitch + (u >> 16);
            var (upper, lower) = (*(ulong*)place, *(ulong*)(place + image.Pitch));
            // Most of a drawing is plain colour, or nothing.
            pixel = upper == lower && upper == BitOperations.RotateLeft(upper, 32) ? (uint)upper : Mix(upper, lower, (byte)(u >> 8), (byte)(v >> 8));
            u += du;
            v += dv;
        }
    }

    /// <returns>How many pixels it filled.</returns>
    private static int FillInFours(Span<uint> row, in Raster.Piece image, int u, int v, int du, int dv)
    {
        var (slantX, slantY) = (Lanes * (short)((du - One) >> 9), Lanes * (short)(dv >> 9));
        var (lastX, lastY) = ((image.Width - 4) * One - 1, (image.Height - 1) * One - 1);
        // Where the first would lie if they went straight through their middle.
        u += (du - One) * 3 / 2;
        v += dv * 3 / 2;
        var i = 0;
        for (; i <= row.Length - 4; i += 4, u += 4 * du, v += 4 * dv)
        {
            var (x, y) = (Math.Clamp(u, 0, lastX), Math.Clamp(v, 0, lastY));
            var upper = (uint*)image.Pixels + (y >> 16) * image.Pitch + (x >> 16);
            var lower = upper + image.Pitch;
            var (a, b, c, d) = (Vector128.Load(upper), Vector128.Load(upper + 1), Vector128.Load(lower), Vector128.Load(lower + 1));
            var mixed = Vector128<uint>.Zero;
            if ((a | b | c | d) != mixed)
            {
                var down = Weights(y, slantY);
                var channels = Between(Between(Channels(a), Channels(c), down), Between(Channels(b), Channels(d), down), Weights(x, slantX));
                mixed = Vector128.Narrow(channels.GetLower(), channels.GetUpper()).AsUInt32();
            }
            mixed.CopyTo(row[i..]);
        }
        return i;
    }

    /// <summary>The colour between four pixels, of which two lie beside each other in each number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint Mix(ulong upper, ulong lower, byte right, byte down)
    {
        var both = Between(Channels(upper), Channels(lower), Vector128.Create((ushort)down));
        var mixed = Between(both, Vector128.Shuffle(both.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16(), Vector128.Create((ushort)right));
        return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<ushort> Channels(ulong pixels) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(pixels).AsByte());

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Channels(Vector128<uint> pixels) => Vector256.WidenLower(pixels.AsByte().ToVector256Unsafe());

    /// <summary>How much of the next pixel each channel gets, of 256.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Weights(int place, Vector256<short> slant) =>
        Vector256.Min(Vector256.Max(Vector256.Create((short)(byte)(place >> 8)) + slant, Vector256<short>.Zero), Vector256.Create((short)256)).AsUInt16();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<ushort> Between(Vector128<ushort> a, Vector128<ushort> b, Vector128<ushort> share) =>
        ((a << 8) + (b - a) * share + Vector128.Create((ushort)128)) >> 8;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Between(Vector256<ushort> a, Vector256<ushort> b, Vector256<ushort> share) =>
        ((a << 8) + (b - a) * share + Vector256.Create((ushort)128)) >> 8;

    /// <summary>Leaves of a row what lies within the image: where the place is at least 0 and below the limit.</summary>
    private static void Narrow(long place, long step, long limit, ref int first, ref int end)
    {
        if (step < 0) (place, step) = (limit - 1 - place, -step);
        if (step == 0)
        {
            if (place < 0 || place >= limit) end = first;
            return;
        }
        first = (int)Math.Clamp((step - 1 - place) / step, first, end);
        end = (int)Math.Clamp((limit + step - 1 - place) / step, first, end);
    }

    private static long Fixed(float place) => (long)MathF.Round(place * One);
}
