using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine.Art;

/// <summary>
/// Reads pixels of an image along a line of any slope. Positions are in 1/65536 pixel; outside the image everything is
/// transparent.
/// </summary>
internal static unsafe class Sampler
{
    /// <summary>Largest width or height, in pixels, of an image whose positions fit the numbers used here.</summary>
    public const int MaxImageSide = 1 << 14;

    private const int One = 1 << 16;

    /// <summary>Steepest slope at which four pixels are sampled at once, in 1/65536 source rows per pixel.</summary>
    private const int MaxSlopeForFour = One / 8;

    /// <summary>
    /// Largest difference from the image's own scale at which four pixels are sampled at once, in 1/65536 source columns per
    /// pixel.
    /// </summary>
    private const int MaxStretchForFour = One / 32;

    /// <summary>Distance of each channel of four pixels from their middle, in half pixels.</summary>
    private static readonly Vector256<short> ChannelOffsets =
        Vector256.Create(-3, -3, -3, -3, -1, -1, -1, -1, 1, 1, 1, 1, 3, 3, 3, 3);

    /// <param name="x">The row's first position in the image.</param>
    /// <param name="stepX">Distance in the image from one pixel of the row to the next.</param>
    public static void Fill(Span<uint> row, in Raster.Piece image, float x, float y, float stepX, float stepY)
    {
        var (u, v) = (ToFixedPoint(x), ToFixedPoint(y));
        var (du, dv) = (ToFixedPoint(stepX), ToFixedPoint(stepY));

        var (first, end) = (0, row.Length);
        LimitRange(u, du, (image.Width - 1L) * One, ref first, ref end);
        LimitRange(v, dv, (image.Height - 1L) * One, ref first, ref end);
        row[..first].Clear();
        row[end..].Clear();
        row = row[first..end];
        (u, v) = (u + first * du, v + first * dv);

        if (du >= 0)
        {
            FillForwards(row, image, u, v, du, dv);
            return;
        }
        // The row is mirrored, so it is filled from its end and then reversed.
        var last = row.Length - 1;
        FillForwards(row, image, u + last * du, v + last * dv, -du, -dv);
        row.Reverse();
    }

    private static void FillForwards(Span<uint> row, in Raster.Piece image, long u, long v, long du, long dv)
    {
        if (Math.Abs(du - One) <= MaxStretchForFour && Math.Abs(dv) <= MaxSlopeForFour && image.Width > 4)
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
            var source = (uint*)image.Pixels + (v >> 16) * image.Pitch + (u >> 16);
            var (upper, lower) = (*(ulong*)source, *(ulong*)(source + image.Pitch));
            // Most of a drawing is plain colour or transparent, where nothing has to be mixed.
            if (upper == lower && upper == BitOperations.RotateLeft(upper, 32))
                pixel = (uint)upper;
            else
                pixel = Mix(upper, lower, right: (byte)(u >> 8), down: (byte)(v >> 8));
            u += du;
            v += dv;
        }
    }

    /// <returns>The number of pixels filled.</returns>
    private static int FillInFours(Span<uint> row, in Raster.Piece image, int u, int v, int du, int dv)
    {
        var slantX = ChannelOffsets * (short)((du - One) >> 9);
        var slantY = ChannelOffsets * (short)(dv >> 9);
        var lastX = (image.Width - 4) * One - 1;
        var lastY = (image.Height - 1) * One - 1;
        // The first pixel's position if the four lay in one row of the image, around the same middle.
        u += (du - One) * 3 / 2;
        v += dv * 3 / 2;

        var done = 0;
        for (; done <= row.Length - 4; done += 4, u += 4 * du, v += 4 * dv)
        {
            var (x, y) = (Math.Clamp(u, 0, lastX), Math.Clamp(v, 0, lastY));
            var upper = (uint*)image.Pixels + (y >> 16) * image.Pitch + (x >> 16);
            var lower = upper + image.Pitch;
            var (upperLeft, upperRight) = (Vector128.Load(upper), Vector128.Load(upper + 1));
            var (lowerLeft, lowerRight) = (Vector128.Load(lower), Vector128.Load(lower + 1));

            var mixed = Vector128<uint>.Zero;
            if ((upperLeft | upperRight | lowerLeft | lowerRight) != mixed)
            {
                var down = Weights(y, slantY);
                var left = Mix(Channels(upperLeft), Channels(lowerLeft), down);
                var right = Mix(Channels(upperRight), Channels(lowerRight), down);
                var channels = Mix(left, right, Weights(x, slantX));
                mixed = Vector128.Narrow(channels.GetLower(), channels.GetUpper()).AsUInt32();
            }
            mixed.CopyTo(row[done..]);
        }
        return done;
    }

    /// <summary>Mixes four neighbouring pixels; each number holds two that lie beside each other.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint Mix(ulong upper, ulong lower, byte right, byte down)
    {
        var both = Mix(Channels(upper), Channels(lower), Vector128.Create((ushort)down));
        var swapped = Vector128.Shuffle(both.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16();
        var mixed = Mix(both, swapped, Vector128.Create((ushort)right));
        return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<ushort> Channels(ulong pixels) =>
        Vector128.WidenLower(Vector128.CreateScalarUnsafe(pixels).AsByte());

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Channels(Vector128<uint> pixels) =>
        Vector256.WidenLower(pixels.AsByte().ToVector256Unsafe());

    /// <summary>Weight of the next pixel for each channel, from 0 to 256.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Weights(int position, Vector256<short> slant)
    {
        var weights = Vector256.Create((short)(byte)(position >> 8)) + slant;
        return Vector256.Min(Vector256.Max(weights, Vector256<short>.Zero), Vector256.Create((short)256)).AsUInt16();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<ushort> Mix(Vector128<ushort> a, Vector128<ushort> b, Vector128<ushort> share) =>
        ((a << 8) + (b - a) * share + Vector128.Create((ushort)128)) >> 8;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<ushort> Mix(Vector256<ushort> a, Vector256<ushort> b, Vector256<ushort> share) =>
        ((a << 8) + (b - a) * share + Vector256.Create((ushort)128)) >> 8;

    /// <summary>Limits a row's range to positions from 0 up to the limit, which is excluded.</summary>
    private static void LimitRange(long position, long step, long limit, ref int first, ref int end)
    {
        if (step < 0)
            (position, step) = (limit - 1 - position, -step);
        if (step == 0)
        {
            if (position < 0 || position >= limit)
                end = first;
            return;
        }
        first = (int)Math.Clamp((step - 1 - position) / step, first, end);
        end = (int)Math.Clamp((limit + step - 1 - position) / step, first, end);
    }

    private static long ToFixedPoint(float position) => (long)MathF.Round(position * One);
}
